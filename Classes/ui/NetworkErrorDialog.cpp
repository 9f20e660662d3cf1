/*
 * Shows a message with one button and marks the player's record for as long as the dialog exists.
 * The constructor sets the mark and the destructor clears it, so it needs no call from outside.
 * The global user must exist when the dialog is made.
 */
#include "ui/NetworkErrorDialog.h"

#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Utils.h"

namespace
{
constexpr Size SIZE{400, 180};
const TextStyle MESSAGE{.color = Colors::MESSAGE};

// It may come before the game's texts are loaded.
const char* confirmCaption()
{
    // Returns the text's key if the language map has it, otherwise the word itself.
    return user->getBaseLanguageMap().has("queding") ? "queding" : "确定";
}
}

NetworkErrorDialog* NetworkErrorDialog::create(const std::string& text, MenuItem::Pressed confirmed)
{
    auto* dialog = make<NetworkErrorDialog>();
    dialog->setSize(SIZE);
    dialog->onTouch({.began = [](const Touch&) { return true; }}); // what lies behind it belongs to a lost session
    Utils::CreateBG(dialog, {}, SIZE);
    dialog->add(createTextButton(confirmCaption(), ORANGE_BUTTON, std::move(confirmed)), {.at = {200, 38}});
    dialog->add(Label::create(text, MESSAGE), {.at = {200, 120}});
    return dialog;
}

NetworkErrorDialog::NetworkErrorDialog() : player(user)
{
    user->netErrorShown = true;
}

NetworkErrorDialog::~NetworkErrorDialog()
{
    // The reference is weak because the record may be gone before the dialog; then there is no
    // mark to clear.
    if (player)
        player->netErrorShown = false;
}
