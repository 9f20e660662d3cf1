/*
 * Shows a claim state as a button, a text or a stamp, building its one child anew at each show().
 */
#include "items/ClaimSign.h"

#include "ui/Utils.h"

ClaimSign* ClaimSign::create(ClaimState state, const Look& look, MenuItem::Pressed claim)
{
    auto* sign = make<ClaimSign>(look, std::move(claim));
    sign->setAnchor(CENTER);
    sign->show(state);
    return sign;
}

void ClaimSign::show(ClaimState newState)
{
    state = newState;
    removeChildren();
    const bool hasButton = state == ClaimState::CLAIMABLE && look.caption;
    Node* part = hasButton ? createButton() : createNote();
    // The sign takes the size of its part, which has to happen before the part is centred in it.
    setSize(part->size());
    add(part, {.at = size().center()});
}

Node* ClaimSign::createButton()
{
    return createTextButton(look.caption, look.style, {this, [this] { claim(this); }});
}

Node* ClaimSign::createNote() const
{
    if (state == ClaimState::IN_PROGRESS && !look.progress.empty())
        return Label::create(look.progress, look.text);
    // In the order of ClaimState. A claimable sign gets here only without a caption.
    constexpr const char* STAMPS[] = {"ui_weidacheng_icon.png", "ui_kelingqu_icon.png", "ui_yilingqu_icon.png"};
    return Sprite::create(STAMPS[int(state)]);
}

void ClaimSign::revealFirst(ScrollView* list)
{
    // Looks at the direct children of each row and goes by state, so signs without a button count
    // too.
    for (const Ref<Node>& row : list->container()->children())
        for (const Ref<Node>& part : row->children())
            if (const auto* sign = dynamic_cast<ClaimSign*>(part.get()); sign && sign->state == ClaimState::CLAIMABLE)
                return list->reveal(row);
}
