#pragma once

#include "engine/scene/Sheets.h"
#include "engine/system/Updater.h"
#include "login/ServerList.h"
#include "ui/HttpDelegate.h"

// The way into the game: the account, the list of servers, updates of the game's files, the login screen, and then the
// game itself behind a bar. Whatever goes wrong on the way ends in a dialog that says what can be done.
class LoadScene : public HttpDelegate
{
public:
    static Scene* createScene(); // begins with the login of the channel service
    static Scene* createSceneWithSwitch(const char* userID, const char* token); // the player has just changed accounts
    static LoadScene* getInstance();                                            // null once the player is in

    LoadScene();
    ~LoadScene() override;
    bool init() override;
    void sendServerList(); // the account is known

    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

private:
    enum ErrorKind
    {
        RETRY,
        LOG_IN_AGAIN, // perhaps on another server
        QUIT,
        GET_PACKAGE
    };
    void showNetErrorDialog(const std::string& text, ErrorKind kind);

    void initLoadUI();
    void answered(Package& reply) override;
    void readServerList(Package& reply);
    void checkCoreUpdate();
    void checkResUpdate();
    void showWiFiTipsDialog();
    void initResUpdate();
    void resUpdateEnded(UpdateError error);

    void showLogin();
    void initLoginUI();
    void showNoticeUI();
    void closeNotice();
    void openServerList();
    void logOut();

    void login();
    void enterServer();
    void enterGame(Package& reply);

    SpriteSheets sheets{"loadscene.plist"};
    ServerList serverList;
    ValueMap currServerMap; // that the player will enter
    std::vector<std::string> updateResVec;
};
