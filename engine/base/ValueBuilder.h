#pragma once

#include "engine/base/Value.h"

// Puts a value together from its parts in the order in which a text names them, for readers of JSON and the like.
// Maps with the same fields in the same order, as the rows of a table are, come to share their list of names.
class ValueBuilder
{
public:
    // Where readers give up: no real file nests like this, and each level takes room on the stack.
    static constexpr int DEEPEST = 200;

    ValueBuilder();
    ~ValueBuilder();

    // To the open list or map, or the whole result.
    template <class T> void add(T&& value)
    {
        values.emplace_back(std::forward<T>(value));
        if (!open.empty())
            open.back().lastField = open.back().nextField;
    }
    // Names what is added next to the open map; a later one of the same name wins. Without an add() nothing is kept.
    void key(std::string_view name);
    void begin(); // a list or map
    void endMap();
    void endList();
    int depth() const { return int(open.size()); }

    Value take(); // the result

private:
    // The fields in the order in which maps have named them so far, as a tree: rows of a table run down one branch.
    struct Field;
    struct Container
    {
        size_t firstValue;
        int lastField;
        int nextField;
    };

    int after(int field, std::string_view name);
    ValueMap firstOfItsKind(int lastField, std::vector<Value> values);
    std::vector<Value> takeValues(size_t first);

    std::vector<Field> fields;
    std::vector<Container> open;
    std::vector<Value> values; // of all that is open
};
