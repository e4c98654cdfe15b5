// The innermost loops of the painters and the synthesizer, which would take Python minutes. loops.py compiles them.

#include <math.h>
#include <stdlib.h>

// Sounds. Bends change the pitch: a factor for each sample.

void add_sine(float* samples, int count, double step, double loudness, double keep, const double* bends) {
    double phase = 0, level = loudness;
    for (int k = 0; k < count; ++k) {
        samples[k] += level * sin(phase);
        phase += bends ? step * bends[k] : step;
        level *= keep;
    }
}

// Makes hiss of values between 0 and 1. The pitches are those between which it lies, in turns for each sample.
void filter(float* samples, int count, const double* values, double high, double low, double keep,
            const double* bends) {
    double fast = 0, slow = 0, level = 1;
    for (int k = 0; k < count; ++k) {
        fast += fmin(0.99, high * bends[k]) * (values[k] * 2 - 1 - fast);
        slow += fmin(0.99, low * bends[k]) * (fast - slow);
        samples[k] = (fast - slow) * level;
        level *= keep;
    }
}

void mix(float* samples, const float* others, int count, double volume) {
    for (int k = 0; k < count; ++k) {
        samples[k] += others[k] * volume;
    }
}

void interleave(short* both, const float* left, const float* right, int count, double scale) {
    for (int k = 0; k < count; ++k) {
        both[2 * k] = left[k] * scale;
        both[2 * k + 1] = right[k] * scale;
    }
}

// Pictures of solid things

// Finds what is nearest in each sample: its place in a palette whose rows are that wide. A corner is (x, y, depth,
// column, row), and a triangle has three.
void draw_triangles(int* samples, double* nearest, int width, const double* corners, int count, int palette_width) {
    for (const double *a = corners, *end = corners + 15 * count; a != end; a += 15) {
        const double *b = a + 5, *c = a + 10;
        const double bx = b[0] - a[0], by = b[1] - a[1], cx = c[0] - a[0], cy = c[1] - a[1];
        const double area = bx * cy - cx * by;
        if (fabs(area) < 1e-6) {
            continue;
        }
        double across[3], down[3]; // how depth, column and row change from one sample to the next, and to the one below
        for (int i = 0; i < 3; ++i) {
            const double to_b = b[i + 2] - a[i + 2], to_c = c[i + 2] - a[i + 2];
            across[i] = (to_b * cy - to_c * by) / area;
            down[i] = (to_c * bx - to_b * cx) / area;
        }
        const double bottom = ceil(fmax(a[1], fmax(b[1], c[1])) - 0.5);
        for (int y = ceil(fmin(a[1], fmin(b[1], c[1])) - 0.5); y < bottom; ++y) {
            const double middle = y + 0.5;
            double first = INFINITY, last = -INFINITY;
            for (int side = 0; side < 3; ++side) {
                const double *p = a + 5 * side, *q = a + 5 * ((side + 1) % 3);
                if ((p[1] <= middle) != (q[1] <= middle)) {
                    const double x = p[0] + (q[0] - p[0]) * (middle - p[1]) / (q[1] - p[1]);
                    first = fmin(first, x);
                    last = fmax(last, x);
                }
            }
            const int start = ceil(first - 0.5), stop = ceil(last - 0.5);
            double at[3];
            for (int i = 0; i < 3; ++i) {
                at[i] = a[i + 2] + (start + 0.5 - a[0]) * across[i] + (middle - a[1]) * down[i];
            }
            for (int place = y * width + start; place < y * width + stop; ++place) {
                if (at[0] < nearest[place]) {
                    nearest[place] = at[0];
                    samples[place] = (int)at[2] * palette_width + (int)at[1];
                }
                for (int i = 0; i < 3; ++i) {
                    at[i] += across[i];
                }
            }
        }
    }
}

// Makes a pixel (red, green, blue, opacity) of each square of samples that has something.
void blend(unsigned char* pixels, int width, int height, const int* samples, int side, const unsigned char* colours) {
    for (int place = 0; place < width * height; ++place) {
        const int* corner = samples + (place / width * width * side + place % width) * side;
        int seen = 0, sums[3] = {0, 0, 0};
        for (int k = 0; k < side * side; ++k) {
            const int sample = corner[k / side * width * side + k % side];
            if (sample >= 0) {
                ++seen;
                for (int i = 0; i < 3; ++i) {
                    sums[i] += colours[3 * sample + i];
                }
            }
        }
        for (int i = 0; i < 3; ++i) {
            pixels[4 * place + i] = seen ? rint((double)sums[i] / seen) : 0;
        }
        pixels[4 * place + 3] = rint(255.0 * seen / (side * side));
    }
}

// Puts an even edge behind the pixels.
void add_rim(unsigned char* result, const unsigned char* pixels, int width, int height, const unsigned char* colour,
             double radius) {
    const int reach = ceil(radius);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const unsigned char* own = pixels + 4 * (y * width + x);
            unsigned char* mixed = result + 4 * (y * width + x);
            double behind = 0;
            for (int v = fmax(0, y - reach); v <= fmin(height - 1, y + reach) && own[3] < 255; ++v) {
                for (int u = fmax(0, x - reach); u <= fmin(width - 1, x + reach); ++u) {
                    const double share = fmin(1, radius + 0.5 - hypot(u - x, v - y));
                    behind = fmax(behind, share * pixels[4 * (v * width + u) + 3]);
                }
            }
            behind *= 1 - own[3] / 255.0;
            const double total = own[3] + behind;
            for (int i = 0; i < 3; ++i) {
                mixed[i] = own[3] == 255 ? own[i]
                           : total == 0  ? 0
                                         : rint((own[i] * own[3] + colour[i] * behind) / total);
            }
            mixed[3] = rint(total);
        }
    }
}

// Outlines of pictures

// The opacity of each pixel of a PNG, from its unpacked rows. Each begins with the rule by which its pixels (red,
// green, blue, opacity) are guessed from those to the left and above; what follows is by how much that is wrong.
void read_opacity(unsigned char* opacity, const unsigned char* rows, int width, int height) {
    for (int y = 0; y < height; ++y) {
        const unsigned char* row = rows + (size_t)y * (4 * width + 1);
        unsigned char* pixel = opacity + (size_t)y * width;
        for (int x = 0; x < width; ++x, ++pixel) {
            const int left = x ? pixel[-1] : 0, above = y ? pixel[-width] : 0, corner = x && y ? pixel[-width - 1] : 0;
            const int to_left = abs(above - corner), to_above = abs(left - corner),
                      to_corner = abs(left + above - 2 * corner);
            const int nearest = to_left <= to_above && to_left <= to_corner ? left
                                : to_above <= to_corner                     ? above
                                                                            : corner;
            const int guesses[] = {0, left, above, (left + above) / 2, nearest};
            *pixel = guesses[row[0]] + row[4 * x + 4];
        }
    }
}

// Adds a share to each cell of a grid that a picture covers with more than half its opacity. A cell has `side` pixels
// each way. Both begin with the cell and the pixel where they meet.
void cover(unsigned char* cells, int columns, const unsigned char* opacity, int stride, int width, int height, int side,
           int share) {
    for (int y = 0; y < height / side; ++y) {
        for (int x = 0; x < width / side; ++x) {
            int sum = 0;
            for (int k = 0; k < side * side; ++k) {
                sum += opacity[(y * side + k / side) * stride + x * side + k % side];
            }
            unsigned char* cell = cells + y * columns + x;
            *cell = fmin(255, *cell + (sum > 127 * side * side ? share : 0));
        }
    }
}

// Marks all cells within a radius of one that is marked.
void widen(unsigned char* result, const unsigned char* cells, int columns, int rows, double radius) {
    for (int y = 0; y < rows; ++y) {
        for (int x = 0; x < columns; ++x) {
            const unsigned char* cell = cells + y * columns + x;
            const int is_inside = x > 0 && x < columns - 1 && cell[-1] && cell[1] && //
                                  y > 0 && y < rows - 1 && cell[-columns] && cell[columns];
            const int reach = !*cell ? -1 : is_inside ? 0 : radius; // what lies further in has nothing to add
            for (int v = fmax(0, y - reach); v <= fmin(rows - 1, y + reach); ++v) {
                for (int u = fmax(0, x - reach); u <= fmin(columns - 1, x + reach); ++u) {
                    result[v * columns + u] |= (u - x) * (u - x) + (v - y) * (v - y) <= radius * radius;
                }
            }
        }
    }
}
