/*
 * Shows the hours of the stamina gift and the button that claims it. The claim state lives in the
 * caller's ActivityReport, which showButton reads and answered changes, so the report must outlive
 * the pane. A press sends the claim through the screen, and the reply then updates the player, the
 * report, the button and the red tip.
 */
#include "events/ActivityPanes.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// At some hours of the day there is stamina to be had.
namespace
{
constexpr int CLAIM = 30;
constexpr float BUTTON_Y = 63, HOURS_Y = 18;

const TextStyle HOURS{.color = {255, 208, 73}, .outline = {BLACK, 1}};

// The hours of the gift that is open, or else of the next one: where it begins and ends.
std::pair<int, int> shownHours()
{
    const Value hours = user->getBaseSystemMap()["receive_strength_time"];
    // The list holds pairs of begin and end. With 12, 14, 18, 20 it gives 12 to 14 at 11 o'clock
    // and 18 to 20 at 15; from 20 on, the first pair is shown again.
    for (int i = 0; i + 1 < hours.asVector().size(); i += 2)
        if (user->getHourTime() < hours[i + 1].asInt())
            return {hours[i].asInt(), hours[i + 1].asInt()};
    return {hours[0].asInt(), hours[1].asInt()};
}

class StaminaGift : public Pane
{
public:
    explicit StaminaGift(ActivityReport& report) : report(report) {}
    bool init() override;
    void answered(Package& reply) override;

private:
    void showButton();

    ActivityReport& report;
    Menu* menu = nullptr;
    float middle = 0; // of the picture
};

bool StaminaGift::init()
{
    // The picture comes first, as the label and the button are centred on its width.
    middle = add(Sprite::createFromFile("ui_huod_chishuiguo.png"), {.anchor = BOTTOM_LEFT})->width() / 2;
    const auto [from, to] = shownHours();
    add(Label::create(formatText(lang("hdxt001"), from, to), HOURS), {.at = {middle, HOURS_Y}});
    menu = add(Menu::create());
    showButton();
    return true;
}

void StaminaGift::showButton()
{
    menu->removeChildren();
    const Vec2 at{middle, BUTTON_Y};
    if (report.stamina == ClaimState::CLAIMABLE)
    {
        const auto claim = [this] { screen()->ask([] { message->sendOneOrder(ACTIVITY_STAMINA_GET); }); };
        menu->add(createTextButton("hdxt005", BLUE_BUTTON, button(this, claim)), {.at = at, .tag = CLAIM});
        return;
    }
    // What is neither claimable nor claimed gets a caption of its own; both cases show a grey
    // picture instead of a button.
    const bool isTaken = report.stamina == ClaimState::CLAIMED;
    SetNodeGray(menu->add(createMenuSprite(isTaken ? "mrltjm04" : "weikaiqi", BLUE_BUTTON), {.at = at}), true);
}

void StaminaGift::answered(Package& reply)
{
    const int stamina = reply.getInt();
    const uint64_t time = reply.getLong();
    if (!reply.complete())
        return;
    logLine("现有体力:%i", stamina);
    user->applyStamina(stamina, time);
    report.stamina = ClaimState::CLAIMED;
    showButton();
    user->setSyncRedTipsMap(Report::STAMINA_GIFT, false);
    // The reply has only the player's total, so the size of the gift comes from the system table.
    const int gift = user->getBaseSystemMap()["receive_strength_num"].asInt();
    receiveRewards(screen(), {MONEY_STAMINA, gift}, Packs::KEPT); // the stamina is there already
}
}

Pane* createStaminaGift(ActivityReport& report)
{
    return make<StaminaGift>(report);
}
