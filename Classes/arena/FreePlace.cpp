/*
 * Lays a figure and a caption over the middle of an empty place; positions up to 3 get the front
 * row's caption, from 4 on the back row's.
 */
#include "arena/FreePlace.h"

#include "engine/Engine.h"

Node* createFreePlace(int position)
{
    constexpr int FRONT = 3; // the first ones
    Node* place = Sprite::create("ui_jingling_bg_1.png");
    const Vec2 middle = place->size().center();
    place->add(Sprite::create("ui_jingling_1.png"), {.at = middle});
    place->add(Sprite::create(position <= FRONT ? "ui_wangzuo_qianpai.png" : "ui_wangzuo_houpai.png"), {.at = middle});
    return place;
}
