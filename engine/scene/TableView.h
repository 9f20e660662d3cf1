#pragma once

#include "engine/scene/ScrollView.h"

// A list whose rows are made when they come into view and used again when they have left it.
class TableView : public ScrollView
{
public:
    struct Rows
    {
        std::function<int()> count;
        std::function<Size(int index)> size;
        std::function<Node*(int index, Node* old)> make; // may fill and return `old`, a row that has left the view
        std::function<void(int index, Node* row)> tapped;
    };

    static TableView* create(Size view, Rows rows);
    bool init() override;

    void reload();              // back to the top
    void update(int index);     // this row alone, if it is in view
    Node* row(int index) const; // null when out of view

private:
    Rows rows;
};
