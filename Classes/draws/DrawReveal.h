#pragma once

#include "draws/DrawResult.h"
#include "ui/BaseLayer.h"

class SpineFile;

struct NextDraw
{
    int count = 1;
    Node* price = nullptr;
    Callback<void()> again = {}; // the reveal has closed by then
};

// Shows what was drawn, thing by thing, and each new pet by itself; then it offers the next draw.
//
//     if (const auto drawn = receiveDraw(reply, pool))
//     {
//         DrawReveal* reveal = DrawReveal::create(*drawn, "choujiang", isRepeat);
//         reveal->offer(extraLine(*drawn, 10), {.count = 10, .price = price, .again = {this, &Explore::drawTen}});
//         openPopup(reveal);
//     }
//
// The animation is a skeleton with one of its own name, and a short one, for repeats, whose name ends in "1".
class DrawReveal : public BaseLayer
{
public:
    static constexpr int TAG = 58; // guided steps press its buttons through the screen below
    enum Button
    {
        CONFIRM = 77,
        AGAIN = 78
    };

    static DrawReveal* create(const DrawResult& result, const std::string& animation, bool isRepeat);
    DrawReveal(const DrawResult& result, const std::string& animation, bool isRepeat);
    bool init() override;
    void offer(const std::string& line, const NextDraw& next);

    void clickButton(Node* sender) override;

private:
    float addOpening();
    void addThing(int number, const DrawnThing& thing, float& clock);
    void planCard(Node* icon, Label* name, Vec2 at, float start);
    Vec2 placeOf(int number) const;
    void showPet(int petID);
    void showOffer();
    void drawAgain();

    const DrawResult result;
    const std::string animation;
    const bool isRepeat;
    SpineFile* opening = nullptr;

    std::string line;
    int nextCount = 1;
    Ref<Node> nextPrice;
    Callback<void()> again;
};
