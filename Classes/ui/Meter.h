#pragma once

#include "engine/Engine.h"

// How far something has come: a bar that fills from the left, and its numbers on it. Placed by its middle.
//
//     Meter* exp = panel->add(Meter::create({}), {.at = {250, 377}});
//     exp->show(120, 150);
class Meter : public Node
{
public:
    struct Look
    {
        std::string ground = "ui_jindut_down.png";
        std::string filling = "ui_jindut_up.png";
        TextStyle text{.size = 18, .color = {255, 254, 209}, .outline = {{78, 52, 22}, 1}};
    };
    static Meter* create(const Look& look);
    void show(int64_t part, int64_t total);        // "120/150"
    void showPercent(int64_t part, int64_t total); // "80%"
    void showFull(const std::string& text);        // where there is nothing more to reach

private:
    ProgressBar* bar = nullptr;
    Label* numbers = nullptr;
};
