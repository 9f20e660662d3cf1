#pragma once

#include "ui/BaseLayer.h"

// The signs that a guild can have. It goes when one is chosen.
//
//     openPopup(GuildIconDialog::create({this, &GuildFounding::setIcon}));
class GuildIconDialog : public BaseLayer
{
public:
    static constexpr int ICONS = 8; // their numbers, and their tags here, begin with 1

    static GuildIconDialog* create(Callback<void(int icon)> chosen) { return make<GuildIconDialog>(std::move(chosen)); }
    explicit GuildIconDialog(Callback<void(int icon)> chosen) : chosen(std::move(chosen)) {}
    bool init() override;

private:
    void choose(Node* icon);

    Callback<void(int icon)> chosen;
};
