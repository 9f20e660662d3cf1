#pragma once

#include "engine/Engine.h"
#include "player/Numbers.h"

#include <vector>

// --- Labels, buttons, pictures (Labels.cpp, ColorText.cpp)

// Text with colours: "#RRGGBB" opens a coloured run, the next "#" closes it. maxWidth 0: never wrapped.
Node* createColorTTF(const std::string& text, Color color, const std::string& font, float size, float maxWidth = 0);
// The same in any style and placed as a Label is. Without colours it is one.
Node* createColorTTF(const std::string& text, const TextStyle& style);
Color colorWithHexString(const std::string& rrggbb);
Sprite* createSpriteTTF(const std::string& text, const std::string& prefix); // a number drawn with picture digits
inline Sprite* createSpriteTTF(int number, const std::string& prefix)
{
    return createSpriteTTF(std::to_string(number), prefix);
}

// The pictures of buttons with a caption, by their numbers: "an4.png" is SMALL_GREEN_BUTTON.
enum ButtonStyle : int
{
    RED_BUTTON,
    ORANGE_BUTTON,
    BLUE_BUTTON,
    SMALL_ORANGE_BUTTON,
    SMALL_GREEN_BUTTON,
    LARGE_GREEN_BUTTON,
    LARGE_PURPLE_BUTTON,
    TINY_BLUE_BUTTON,
    TINY_ORANGE_BUTTON,
    TALL_BLUE_BUTTON,
    TALL_ORANGE_BUTTON
};
MenuItem* createTextButton(const std::string& captionKey, ButtonStyle style, MenuItem::Pressed pressed = {});
Sprite* createMenuSprite(const std::string& captionKey, int style); // its picture alone, which is no button yet

Sprite* createLayerTitle(const std::string& titlePicture);
Node* createBanner(float height); // the wide band on which a success is told
Animation createAnimation(const std::string& prefix, int loops, float secondsPerFrame); // prefix1.png, prefix2.png, ...
void SetLabelText(Node* parent, int tag, const std::string& text);
void SetButtonLabelColor(Label* label);

// --- What panels and lists are made of (Rows.cpp)

// A caption and, right behind it, a value that may change.
//
//     Label* members = addFact(panel, lang("ghjm23"), SAND_TEXT, "28/30", WHITE_TEXT, {165, 345});
Label* addFact(Node* parent, const std::string& caption, const TextStyle& captionStyle, const std::string& value,
               const TextStyle& valueStyle, Vec2 at, float gap = 5);

// The darker field on a panel: at its place, or as wide as the panel allows.
//
//     NineSlice* field = addField(panel, {20, 70, 300, 100});
//     NineSlice* wide = addField(panel, 70, 100);
NineSlice* addField(Node* panel, const Rect& place, const std::string& picture = "ui_neirdi.png");
NineSlice* addField(Node* panel, float bottom, float height, const std::string& picture = "ui_neirdi.png");

// The ground of a row in a list.
//
//     Node* row = rows.emplace_back(createListRow({746, 86}));
Node* createListRow(Size size, const std::string& ground = "ui_jinglguanli_kuang.png");

// The strip over a list that names its columns: language keys, each in the middle of its column.
//
//     panel->add(createColumnHeads(746, {{"ghjm25", 125}, {"ghjm26", 295}}), {.at = {373, 360}, .anchor = TOP_CENTER});
struct ColumnHead
{
    const char* caption;
    float x;
};
Node* createColumnHeads(float width, const std::vector<ColumnHead>& heads);

// --- Grey, places, the screen's shape (Layout.cpp)

constexpr Size DESIGN_SIZE{1136, 640}; // for which all screens are laid out

void SetNodeGray(Node* node, bool gray); // the node alone
void grayOut(Node* node);                // all pictures on a node and the node itself; texts keep their colours
void shrinkToWidth(Node* node, float width, float most = 1); // a text that may be too long for its place
Action growIn(float seconds = 0.3f);                         // how a dialog opens: for a node of scale 0
void AdaptationScreenScale(Node* node);                      // a full-screen picture, to the window's width
bool isSpecialSize();                                        // the window is wider than the design
int iPhoneXOffsetWidth();                                    // what to keep free of cut-outs at both sides

int getPetOrder(int slot); // z of a pet by its place in the formation

namespace Utils
{
// The framed panel on which most windows stand, with or without a darker one inside.
NineSlice* CreateBG(Node* parent, int x, int y, int width, int height, bool inner);
NineSlice* CreateBG(Node* parent, Vec2 position, Size size, bool inner = false);
NineSlice* CreateBG(Node* parent, int x, int y, int width, int height, int innerMargin);
}

// --- Kept for code that knows them by these names. The game itself uses those above

void AddLabelOnButton(MenuItem* button, const std::string& text, int size, Color color);
void AddImageOnButton(MenuItem* button, const std::string& picture);
void AddIconOnSprite(Node* node, const std::string& file, int margin);
void SetSpriteTextureByFrameName(Sprite* sprite, const std::string& frame);
void SetAllNodeGray(Node* node, bool gray); // its children that are pictures
void SwitchGray(Node* node, bool gray);
void SetCenter(Node* node); // in its parent
Node* AddButtonScaleEffect(Node* node);
void ShowChildsTag(Node* node);
void logScreenSize();
float getAngle(Vec2 a, Vec2 b);
namespace Utils
{
void FillColorLayer(Node* node, Color color);
}
