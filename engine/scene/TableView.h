#pragma once

#include "engine/scene/ScrollView.h"

#include <map>

// A list whose rows are made when they come into view and used again when they have left it.
class TableView : public ScrollView
{
public:
    struct Rows
    {
        std::function<int()> count;
        std::function<Size(int index)> size;             // the room of a row; its node stands in the middle
        std::function<Node*(int index, Node* old)> make; // may fill and return `old`, a row that has left the view
        std::function<void(int index, Node* row)> tapped = {}; // not where a drag ends
    };

    static TableView* create(Size view, Rows rows);
    explicit TableView(Rows rows) : rows(std::move(rows)) {}

    void reload();              // back to the top
    void update(int index);     // this row alone, if it is in view
    Node* row(int index) const; // null when out of view

    void setSize(Size view) override;
    void touchEnded(const Touch& touch) override;

protected:
    void offsetChanged() override { fill(); }

private:
    void fill();
    void show(int index);
    void putAside(Node* row);

    Rows rows;
    std::vector<float> ends; // how far below the top of the content each row ends
    std::map<int, Ref<Node>> shown;
    std::vector<Ref<Node>> spare;
};
