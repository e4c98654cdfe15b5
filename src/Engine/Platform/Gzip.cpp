/*
 * Packs and unpacks gzip streams in memory with zlib. Both directions prepare a z_stream over the
 * input and let Drain run it, chunk by chunk, until the stream ends, fails or outgrows the limit;
 * whatever isn't a proper end becomes an Error.
 */
#include "Engine/Platform/Gzip.h"

#include "Engine/Base/Error.h"

#include <zlib.h>

#include <memory>

namespace engine {

namespace {

constexpr int GzipWindowBits = MAX_WBITS + 16; // the 16 asks for gzip's header and trailer
constexpr int UsualMemoryLevel = 8;

z_stream StreamOf(std::string_view input) {
    return {.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(input.data())), .avail_in = uInt(input.size())};
}

// Whether the stream came to its end within the limit.
bool Drain(z_stream& stream, int (*step)(z_stream*, int), int flush, std::string& output, std::size_t maxSize) {
    char chunk[16384];
    int status = Z_OK;
    // Input that is cut off leaves inflate without progress, so it returns Z_BUF_ERROR and the
    // loop ends. The limit is checked after each chunk: with 20000, the output stops at 32768
    // bytes at the latest.
    while (status == Z_OK && output.size() <= maxSize) {
        stream.next_out = reinterpret_cast<Bytef*>(chunk);
        stream.avail_out = sizeof chunk;
        status = step(&stream, flush);
        output.append(chunk, sizeof chunk - stream.avail_out);
    }
    // The chunk is gone after the return, while the stream lives on until its End call.
    stream.next_out = nullptr;
    return status == Z_STREAM_END && output.size() <= maxSize;
}

} // namespace

std::string Gzip(std::string_view bytes) {
    z_stream stream = StreamOf(bytes);
    // If this fails, the stream has no state, so deflate fails at its first step and Drain returns
    // false.
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindowBits, UsualMemoryLevel, Z_DEFAULT_STRATEGY);
    const std::unique_ptr<z_stream, decltype(&deflateEnd)> end(&stream, &deflateEnd);
    std::string packed;
    if (!Drain(stream, &deflate, Z_FINISH, packed, packed.max_size())) {
        throw Error("Failed to compress: there is not enough memory.");
    }
    return packed;
}

std::string Gunzip(std::string_view packed, std::size_t maxSize) {
    z_stream stream = StreamOf(packed);
    inflateInit2(&stream, GzipWindowBits);
    const std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&stream, &inflateEnd);
    std::string bytes;
    // Reading stops at the end of the first gzip stream; bytes behind it are ignored.
    if (!Drain(stream, &inflate, Z_NO_FLUSH, bytes, maxSize)) {
        throw Error(bytes.size() > maxSize ? "Failed to decompress: it is too large."
                                           : "Failed to decompress: it is damaged.");
    }
    return bytes;
}

} // namespace engine
