/*
 * Reads a RectOffset from a list of whole numbers: a lone 8 becomes 8, 8, 8, 8, and four numbers
 * are taken as they stand. A list of another length, even an empty one, goes to FailField.
 */
#include "Engine/Interface/Geometry.h"

#include "Engine/Scene/Fields.h"

namespace engine {

void ReadField(const FieldSource& source, RectOffset& field) {
    std::vector<int> numbers;
    ReadField(source, numbers);
    if (numbers.size() == 1) {
        numbers.resize(4, numbers[0]);
    }
    if (numbers.size() != 4) {
        FailField(source, "one or four whole numbers");
    }
    field = {numbers[0], numbers[1], numbers[2], numbers[3]};
}

} // namespace engine
