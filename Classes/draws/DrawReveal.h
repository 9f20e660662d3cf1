#pragma once

#include "draws/DrawResult.h"
#include "shell/BaseLayer.h"

struct NextDraw
{
    int count = 1;
    Node* price = nullptr;
    Callback<void()> again = {};
};

// Shows what was drawn, thing by thing, and offers the next draw.
//
//     if (const auto drawn = receiveDraw(*reply, pool))
//     {
//         DrawReveal* reveal = DrawReveal::create(*drawn, "choujiang", isRepeat);
//         reveal->offer(lang("tsxt008"), {.count = 10, .price = price, .again = {this, &Explore::drawTen}});
//         openPopup(reveal);
//     }
class DrawReveal : public BaseLayer
{
public:
    static DrawReveal* create(const DrawResult& result, const std::string& animation, bool isRepeat);
    void offer(const std::string& line, const NextDraw& next);
};
