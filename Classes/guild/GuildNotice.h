#pragma once

#include "ui/HttpDelegate.h"

// What the guild's officers want its members to know. Who may change it writes it anew; it is saved when the dialog
// closes.
//
//     openPopup(GuildNotice::create(text, canEdit));
class GuildNotice : public HttpDelegate
{
public:
    static constexpr int EDIT = 9; // the pencil

    static GuildNotice* create(const std::string& text, bool canEdit) { return make<GuildNotice>(text, canEdit); }
    GuildNotice(const std::string& text, bool canEdit) : notice(text), canEdit(canEdit) {}
    bool init() override;

    void close() override;
    void requestFinished(Package* reply, std::string errorKey) override;

private:
    void answered(Package&) override { closePopup(); }
    void addEditor(Node* field);
    void beginTyping();
    void typed();
    void endTyping();

    std::string notice;
    const bool canEdit;
    bool wasEdited = false;
    Label* text = nullptr;
    TextField* editor = nullptr;
};
