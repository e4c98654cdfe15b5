/*
 * Writes, compiles and keeps shader programs, one for each set of needs: the number of textures,
 * the shadings in use, and whether light dims the picture. Use gathers the needs from a draw call,
 * fetches or builds the program and fills its uniforms; the program then stays current for the
 * draws that follow. Vertices choose texture and material by the slots they carry.
 */
#include "Engine/Graphics/GlShaders.h"

#include "Engine/Base/Error.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Graphics/Material.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>

#include <array>
#include <string>

namespace engine {
namespace {

// A material as the vertex shader reads it.
struct MaterialVectors {
    Color color;
    std::array<Color, 3> channels;
    Vector2 textureOffset;
    float shading = 0, unused = 0;
};
// 20 floats in fours make 5 vectors: m is the colour, m + 1 to m + 3 the channels, m + 4 the
// offset with the shading in z. The unused float fills up the last one, so the structs can be sent
// as they lie.
constexpr int VectorsPerMaterial = sizeof(MaterialVectors) / (4 * sizeof(float));

// Goes through fmt, so doubled braces end up as single ones. {0} is the most materials of a call,
// {1} the vectors of each.
constexpr const char* VertexSource = R"(#version 300 es
layout(location = 0) in vec3 place;
layout(location = 1) in vec4 vertexColor;
layout(location = 2) in vec2 texturePlace;
layout(location = 3) in vec2 slots;
uniform mat4 matrix;
uniform vec4 materials[{0} * {1}];
out vec4 c;
out vec2 t;
flat out mat3 channels;
flat out vec2 choice;

void main() {{
    int m = int(slots.y) * {1};
    gl_Position = matrix * vec4(place, 1.0);
    c = vertexColor * materials[m];
    channels = mat3(materials[m + 1].rgb, materials[m + 2].rgb, materials[m + 3].rgb);
    t = texturePlace + materials[m + 4].xy;
    choice = vec2(slots.x, materials[m + 4].z);
}}
)";

// The bodies below turn p, a pixel of the picture whose colours are multiplied by its alpha, and c, the colour of the
// vertices, into the result, multiplied by its alpha too.
constexpr const char* FragmentSource = R"(#version 300 es
precision mediump float;
uniform sampler2D pictures[{}];
uniform vec4 light;
in vec4 c;
in highp vec2 t;
flat in mat3 channels;
flat in vec2 choice; // of picture and shading
out vec4 result;

float ToGrey(vec3 color) {{
    return dot(color, vec3(0.299, 0.587, 0.114));
}}

void main() {{
    const float sharper = -0.4; // mipmaps come a little later
    vec4 p;
    {}
}}
)";

const char* GetBody(Shading shading) {
    switch (shading) {
    case Shading::Alpha:
        return "result = p * vec4(c.rgb, 1.0) * c.a;";
    case Shading::Additive:
        // Alpha 0 leaves what lies below at full strength, so the colour is added to it.
        return "result = vec4(p.rgb * c.rgb * c.a, 0.0);";
    case Shading::Veiled:
        return "result = vec4(mix(p.rgb * c.rgb, vec3(0.74, 0.88, 1.0) * p.a, 0.38), p.a) * c.a;";
    case Shading::GreyscaleTint:
        return "result = vec4(ToGrey(p.rgb) * c.rgb, p.a) * c.a;";
    case Shading::AddedColor:
        // Held at p.a, as a multiplied colour must not exceed its alpha.
        return "float glow = 0.3 * max(c.r, max(c.g, c.b));"
               "result = vec4(min(p.rgb * (1.0 + 0.4 * c.rgb + glow), p.a), p.a);";
    case Shading::Colorable: // light colours of mixed hue, such as skin and glass, stay as they are
        // Splits the pixel into grey and hue, and channels recolour the hue. Opaque (0.8, 0.2,
        // 0.2) has grey 0.2 and a single hue, so mixed is 0 and the first channel's colour, times
        // 0.6, is added to the grey. Opaque (0.9, 0.7, 0.5) has mixed 0.5 and grey 0.5, so own is
        // 1 and it stays.
        return "float grey = min(p.r, min(p.g, p.b));"
               "vec3 hue = p.rgb - grey;"
               "float most = max(hue.r, max(hue.g, hue.b));"
               "float mixed = (hue.r + hue.g + hue.b - most) / max(most, 0.001);"
               "float own = smoothstep(0.2, 0.4, mixed) * smoothstep(0.15, 0.35, grey / max(p.a, 0.001));"
               "vec3 color = mix(grey + channels * hue, p.rgb, own);"
               "result = vec4(min(color, p.a) * c.rgb, p.a) * c.a;";
    }
    return "";
}

// Light yellow and amber, as windows are in which a lamp burns; gold has less blue.
constexpr const char* LightBody = "float lamp = smoothstep(0.29, 0.38, p.g - p.b) * smoothstep(0.54, 0.42, p.g - p.b) *"
                                  "             smoothstep(0.42, 0.3, p.r - p.g) * smoothstep(-0.04, 0.02, p.r - p.g) *"
                                  "             smoothstep(0.84, 0.94, p.r);"
                                  "result.rgb *= mix(light.rgb, vec3(1.0), lamp * light.a);";

GLuint Compile(GLenum kind, const std::string& source) {
    const GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (!isCompiled) {
        std::string message(1000, '\0');
        glGetShaderInfoLog(shader, GLsizei(message.size()), nullptr, message.data());
        throw Error(fmt::format("Failed to compile a shader: {}", message.c_str()));
    }
    return shader;
}

} // namespace

GlShaders::GlShaders() {
    // Builds the program for the default needs at once, so an error in its source shows when the
    // device is made.
    Get({});
}

std::string GlShaders::WriteFragmentBody(const Needs& needs) {
    // Three textures give tests below 0.5 and below 1.5, then a plain else. The chain is needed
    // because GLSL ES 3.00 takes only constant indices for arrays of samplers.
    const auto choose = [](bool isLast, char part, int value, std::string_view body) {
        return isLast ? fmt::format("{{ {} }}", body)
                      : fmt::format("if (choice.{} < {}.5) {{ {} }} else ", part, value, body);
    };
    std::string body;
    for (int slot = 0; slot < needs.textureCount; ++slot) {
        body += choose(slot + 1 == needs.textureCount, 'x', slot,
                       fmt::format("p = texture(pictures[{}], t, sharper);", slot));
    }
    for (const Shading shading : EnumValues<Shading>()) {
        // It is 1 when no higher shading is left. Shadings 0 and 3 give 9, 4, 2 and 1: 0 is tested
        // with below 0.5, 1 and 2 are skipped, 3 becomes the last branch.
        const unsigned remaining = needs.shadings >> int(shading);
        if (remaining & 1) {
            body += choose(remaining == 1, 'y', int(shading), GetBody(shading));
        }
    }
    return needs.isDimmed ? body + LightBody : body;
}

const GlShaders::Program& GlShaders::Get(const Needs& needs) {
    if (const auto found = _programs.find(needs); found != _programs.end()) {
        return found->second;
    }
    const GLuint id = glCreateProgram();
    const auto vertices = fmt::format(fmt::runtime(VertexSource), DrawCall::MaxMaterials, VectorsPerMaterial);
    const auto fragments = fmt::format(fmt::runtime(FragmentSource), needs.textureCount, WriteFragmentBody(needs));
    for (const GLuint shader : {Compile(GL_VERTEX_SHADER, vertices), Compile(GL_FRAGMENT_SHADER, fragments)}) {
        glAttachShader(id, shader);
        glDeleteShader(shader);
    }
    glLinkProgram(id);
    GLint isLinked = 0;
    glGetProgramiv(id, GL_LINK_STATUS, &isLinked);
    if (!isLinked) {
        throw Error("Failed to link a shader.");
    }
    // glUniform1i works on the program in use, and the program keeps the values, so once is
    // enough.
    glUseProgram(id);
    for (int unit = 0; unit < needs.textureCount; ++unit) {
        glUniform1i(glGetUniformLocation(id, fmt::format("pictures[{}]", unit).c_str()), unit);
    }
    // Stored at the end, so a failed build leaves no entry.
    return _programs[needs] = {id, glGetUniformLocation(id, "matrix"), glGetUniformLocation(id, "materials"),
                               glGetUniformLocation(id, "light")};
}

void GlShaders::Use(const DrawCall& call, int textureCount) {
    // White light changes nothing, so such calls get a program without LightBody, whatever the
    // light's alpha.
    Needs needs{textureCount, 0, call.light.WithAlpha(1) != Color::White};
    std::array<MaterialVectors, DrawCall::MaxMaterials> vectors;
    int count = 0;
    for (const Material* material : call.materials.GetAll()) {
        needs.shadings |= 1u << int(material->shading);
        // The position here is what slots.y of the vertices counts, and MaxMaterials is the room
        // in both this array and the shader.
        vectors[count++] = {material->color, material->channels, material->textureOffset, float(material->shading)};
    }
    const Program& program = Get(needs);
    glUseProgram(program.id);
    glUniformMatrix4fv(program.matrix, 1, GL_FALSE, call.matrix.values.data());
    // In a program that doesn't use light the location is -1, which OpenGL ignores.
    glUniform4fv(program.light, 1, &call.light.r);
    glUniform4fv(program.materials, count * VectorsPerMaterial, &vectors[0].color.r);
}

} // namespace engine
