#pragma once

#include "ui/BaseLayer.h"

// The rules of an arena, a tower or an event, and what can be won there: a large sheet over the darkened screen. Its
// rows are read from the top down and scroll when there are many.
//
//     std::vector<Node*> rules;
//     for (const char* key : {"ghjm130", "ghjm131", "ghjm132"})
//         rules.push_back(RulesDialog::createText(key, {.size = 24, .color = SAND}));
//     openPopup(RulesDialog::create(rules, 10));
class RulesDialog : public BaseLayer
{
public:
    static constexpr float WIDTH = 780; // of the rows

    static RulesDialog* create(const std::vector<Node*>& rows, float gap,
                               const std::string& title = "ui_xbiaoti_guize.png");
    static Node* createText(const std::string& key, TextStyle style, float left = 20); // one row
    static Node* createHeading(const std::string& key);                                // between two flourishes
    // What a place earns; with a size for them, the names of the rewards stand below.
    static Node* createBand(const std::string& caption, const ValueVector& rewards, float names = 0);

    // A small one that holds nothing but lines:
    //
    //     openPopup(RulesDialog::createSmall(lines, {520, 340}));
    static RulesDialog* createSmall(const std::vector<std::string>& lines, Size size = {500, 300},
                                    const std::string& title = "ui_xbiaoti_guize.png");
    static RulesDialog* createSmall(const std::vector<Node*>& lines, Size size, const std::string& title);
};
