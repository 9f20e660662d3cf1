#include "city/ShowPlayerLayer.h"

#include "net/Package.h"
#include "player/GameUser.h"
#include "shell/Backdrop.h"
#include "shell/TitledPanel.h"
#include "shell/Utils.h"

#include <map>

namespace
{
constexpr Size BOX{455, 200};
constexpr Size FIELD{435, 180};
constexpr float SMALL = 0.65f; // heads and pets

constexpr Vec2 LINES{75, 120}; // the first one's left end
constexpr Vec2 LINE_STEP{150, 30};
constexpr float LINE_WIDTHS[] = {140, 200}; // in the two columns
constexpr Vec2 PETS{40, 40};
constexpr float PET_STEP = 70;
constexpr int POSITIONS = 6; // in a formation

const TextStyle NAME{.size = 25, .color = {255, 200, 93}};
const TextStyle VIP{.size = 25, .color = {255, 255, 0}};
const TextStyle LINE{.size = 22, .color = {230, 223, 188}};

struct FormationPet
{
    int id = 0;
    int level = 0;
    int star = 0;
    int quality = 0;
};

struct OtherPlayer
{
    int server = 0;
    std::string name;
    int head = 0;
    int level = 0;
    int vip = 0;
    int power = 0;
    int firstValue = 0;  // who moves first in a battle
    int guildServer = 0; // 0: in no guild
    std::string guild;
    std::map<int, FormationPet> pets; // by position
};

OtherPlayer readPlayer(Package& reply)
{
    OtherPlayer player{reply.getInt(), reply.getUTF8(), reply.getInt(), reply.getInt(), reply.getInt(),
                       reply.getInt(), reply.getInt(),  reply.getInt(), reply.getUTF8()};
    reply.getList([&] {
        const int id = reply.getInt();
        const int position = reply.getByte();
        player.pets[position] = {id, reply.getInt(), reply.getByte(), reply.getByte()};
    });
    return player;
}

std::string guildOf(const OtherPlayer& player)
{
    return player.guildServer == 0 ? lang("ghjm48") : user->getShowPlayerName(player.guild, player.guildServer);
}

void addLines(Node* field, const OtherPlayer& player)
{
    const std::pair<const char*, std::string> lines[] = {
        {"jjcjm010", IntToStr(player.level)},
        {"jjcjm013", IntToStr(player.power)},
        {"jjcjm012", IntToStr(player.firstValue)},
        {"phbjm017", guildOf(player)},
    };
    for (int i = 0; const auto& [key, value] : lines)
    {
        const Vec2 at = LINES + Vec2{LINE_STEP.x * float(i % 2), -LINE_STEP.y * float(i / 2)};
        Label* line = field->add(Label::create(lang(key) + value, LINE), {.at = at, .anchor = MIDDLE_LEFT});
        shrinkToWidth(line, LINE_WIDTHS[i % 2]);
        ++i;
    }
}

// Side by side, also where a position between them is free.
void addPets(Node* field, const OtherPlayer& player)
{
    Vec2 at = PETS;
    for (const auto& [position, pet] : player.pets)
    {
        if (position < 1 || position > POSITIONS)
            continue;
        field->add(user->getPetSprite(IntToStr(pet.id), pet.level, pet.star, pet.quality), {.at = at, .scale = SMALL});
        at.x += PET_STEP;
    }
}

void addPlayer(Node* field, const OtherPlayer& player)
{
    Node* frame = field->add(Sprite::create("ui_jingling_4.png"), {.at = {35, 140}, .scale = SMALL});
    frame->add(user->getUserHead(player.head), {.at = frame->size().center()});

    const Node* name = field->add(Label::create(user->getShowPlayerName(player.name, player.server), NAME),
                                  {.at = {75, 155}, .anchor = MIDDLE_LEFT});
    field->add(Label::create(formatText("VIP%d", player.vip), VIP),
               {.at = {90 + name->width(), 155}, .anchor = MIDDLE_LEFT});
    addLines(field, player);
    addPets(field, player);
}
}

ShowPlayerLayer* ShowPlayerLayer::createShowPlayerLayer(Package* reply)
{
    const OtherPlayer player = readPlayer(*reply);
    if (!reply->complete())
        return nullptr;

    ShowPlayerLayer* card = create();
    Node* box = TitledPanel::create({.size = BOX, .close = {card, &ShowPlayerLayer::close}});
    addPlayer(box->add(NineSlice::create("ui_shurukuang.png", FIELD), {.at = BOX.center()}), player);
    card->add(Backdrop::create())->add(box, {.at = card->size().center(), .scale = 0});
    box->run(growIn());
    return card;
}
