#include "Engine/Graphics/GlShaders.h"

#include "Engine/Base/Error.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>

#include <string>

namespace engine {
namespace {

constexpr const char* VertexSource = R"(#version 300 es
layout(location = 0) in vec3 place;
layout(location = 1) in vec4 vertexColor;
layout(location = 2) in vec2 texturePlace;
uniform mat4 matrix;
uniform vec4 color;
uniform vec2 textureOffset;
out vec4 c;
out vec2 t;

void main() {
    gl_Position = matrix * vec4(place, 1.0);
    c = vertexColor * color;
    t = texturePlace + textureOffset;
}
)";

// The bodies below turn p, a pixel of the picture whose colours are multiplied by its alpha, and c, the colour of the
// vertices, into the result, multiplied by its alpha too.
constexpr const char* FragmentSource = R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
uniform vec3 channels[3];
in vec4 c;
in highp vec2 t;
out vec4 result;

float ToGrey(vec3 color) {{
    return dot(color, vec3(0.299, 0.587, 0.114));
}}

void main() {{
    vec4 p = texture(picture, t);
    {}
}}
)";

const char* GetBody(Shading shading) {
    switch (shading) {
    case Shading::Alpha:
        return "result = p * vec4(c.rgb, 1.0) * c.a;";
    case Shading::Additive:
        return "result = vec4(p.rgb * c.rgb * c.a, 0.0);";
    case Shading::Greyscale:
        return "result = vec4(vec3(ToGrey(p.rgb)), p.a) * c.a;";
    case Shading::GreyscaleTint:
        return "result = vec4(ToGrey(p.rgb) * c.rgb, p.a) * c.a;";
    case Shading::AddedColor:
        return "result = vec4(min(p.rgb + c.rgb * p.a, p.a), p.a);";
    case Shading::Colorable:
        return "float grey = min(p.r, min(p.g, p.b));"
               "vec3 pure = p.rgb - grey;"
               "vec3 color = grey + pure.r * channels[0] + pure.g * channels[1] + pure.b * channels[2];"
               "result = vec4(min(color, p.a) * c.rgb, p.a) * c.a;";
    }
    return "";
}

constexpr const char* MaskBody = "if (p.a * c.a < 0.5) discard;";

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
    for (const Shading shading : EnumValues<Shading>()) {
        _programs.push_back(Make(GetBody(shading)));
    }
    _programs.push_back(Make(MaskBody));
}

GlShaders::Program GlShaders::Make(std::string_view body) {
    Program program{.id = glCreateProgram()};
    for (const GLuint shader : {Compile(GL_VERTEX_SHADER, VertexSource),
                                Compile(GL_FRAGMENT_SHADER, fmt::format(fmt::runtime(FragmentSource), body))}) {
        glAttachShader(program.id, shader);
        glDeleteShader(shader);
    }
    glLinkProgram(program.id);
    GLint isLinked = 0;
    glGetProgramiv(program.id, GL_LINK_STATUS, &isLinked);
    if (!isLinked) {
        throw Error("Failed to link a shader.");
    }
    program.matrix = glGetUniformLocation(program.id, "matrix");
    program.color = glGetUniformLocation(program.id, "color");
    program.textureOffset = glGetUniformLocation(program.id, "textureOffset");
    program.channels = glGetUniformLocation(program.id, "channels");
    return program;
}

void GlShaders::Use(const Material& material, const Matrix& matrix) {
    Use(_programs[std::size_t(material.shading)], material, matrix);
}

void GlShaders::UseForMask(const Material& material, const Matrix& matrix) {
    Use(_programs.back(), material, matrix);
}

void GlShaders::Use(const Program& program, const Material& material, const Matrix& matrix) {
    glUseProgram(program.id);
    glUniformMatrix4fv(program.matrix, 1, GL_FALSE, matrix.values.data());
    glUniform4f(program.color, material.color.r, material.color.g, material.color.b, material.color.a);
    glUniform2f(program.textureOffset, material.textureOffset.x, material.textureOffset.y);
    if (program.channels >= 0) {
        const auto& [one, two, three] = material.channels;
        const std::array<float, 9> colors{one.r, one.g, one.b, two.r, two.g, two.b, three.r, three.g, three.b};
        glUniform3fv(program.channels, 3, colors.data());
    }
}

} // namespace engine
