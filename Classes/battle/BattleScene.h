#pragma once

#include "battle/BattleOrder.h"
#include "battle/rules/Battle.h"
#include "ui/HttpDelegate.h"

class BattlePet;
class ComboSkillLayer;

// A battle that can be seen: the rules go on as in any other, but where they hand over, this scene first shows what
// happened. Whoever may start a battle has the token of the server's reply:
//
//     if (takeBattleToken(reply))
//         Director::replaceScene(BattleScene::createSceneWithPve(levelId));
//
// The scene finds its own way back when it is over. Its tag is the kind of battle: see BattleType.
class BattleScene : public HttpDelegate, public Battle
{
public:
    // --- The ten kinds
    static Scene* createSceneWithPve(const std::string& levelId);
    static Scene* createSceneWithPvP(int rank, const ValueMap& opponent);
    static Scene* createSceneWithChallenge(const ValueMap& challenge, const ValueMap& level);
    static Scene* createSceneWithTrial(const ValueMap& floor);
    static Scene* createSceneWithPark(const ValueMap& park);
    static Scene* createSceneWithWorldBoss(const ValueMap& boss, int64_t hp, int64_t fullHp);
    static Scene* createSceneWithRival(int ringLevel, int place, const ValueMap& opponent);
    static Scene* createSceneWithGHRaid(const ValueMap& raid);
    static Scene* createSceneWithInfinite(const ValueMap& stage);
    static Scene* createSceneWithLeague(const ValueMap& opponent);

    static BattleScene* getInstance(); // null while no battle runs

    explicit BattleScene(BattleOrder order);
    ~BattleScene() override;
    bool init() override;
    void left() override;

    const BattleOrder order;
    BattleLook look;
    ValueMap resultInfo; // for the result screen

    // --- Its parts, by tag
    enum Tag
    {
        MENU = 3,
        BOARD = 4,   // the player's tiles
        FIELD = 5,   // the fighters
        WARNING = 6, // of a boss
        EFFECTS = 7, // of skills, over the fighters
        OVERLAY = 8, // over all others
        NUMBERS = 9, // what befell the fighters
        FLASH = 10,  // darkens the ground under a special skill
        GROUND = 11,
        AUTO_BANNER = 12,
        LOADING_SCREEN = 13,
        HEADER = 14 // what stands along the upper edge
    };
    ComboSkillLayer* board() const;
    Node* getPetInfoLayer() const { return child(NUMBERS); }
    Node* getSkillEffectLayer() const { return child(EFFECTS); }
    BattlePet* pet(int post) const; // null where nobody is left

    // --- What fighters and skills ask for
    void setPetZorder(BattlePet* pet, bool back); // in front of all others, or back to its place
    void setFlashVisible(bool visible);
    void playSmAnim();          // every fighter shows its share of the hit
    void playComboEffectAnim(); // after the intro of a combo
    void opened();              // the wave's fighters are there, and its banner has gone

    // --- What the player does, also through the guide
    void setAuto(); // on or off
    void skipRest();
    void leaveBattle();
    void resetSpeed(); // another has been chosen
    bool checkTutorial() override;
    void clickButton(Node* sender) override;
    void setEnableAllButtons(bool enabled) override; // of the menu alone

    // --- The server's answer to the result (BattleEnding.cpp)
    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

    void note(const char* format, ...) override __attribute__((format(printf, 2, 3)));
    Guidance& guidance() override;

protected:
    // --- Where the rules hand over
    std::shared_ptr<Fighter> makeFighter(const FighterData& data, bool isEnemy) override;
    void showOpening() override;
    void playerTurn() override;
    void showCombo(const Combo& combo) override;
    void showAction(Fighter& fighter) override;
    void showFall(Fighter& fighter) override;
    void showRound() override;
    void rowsChanged() override;
    void showWaveWon() override;
    void showEnd() override;

private:
    void answered(Package& reply) override;
    static Scene* createScene(BattleOrder order);
    void forEachPet(void (BattlePet::*function)());
    void talk(const ValueVector& talks, const Callback<void()>& ended, int next = 0);

    // --- Behind the bar (BattleLoading.cpp)
    struct LoadingStep;
    static const LoadingStep LOADING[];
    void initLoading();
    void onEnterForBattle(const LoadingStep* step);
    void initImage();
    void initData();
    void initLook();
    void initUI();
    void initPets() { initBattlePetInfo(true); }
    void initMonsters() { initBattlePetInfo(false); }
    void initControls();
    void showAutoBanner();
    void initFinish();

    SpriteSheets sheets;
    std::vector<Ref<Skeleton>> skeletons; // held so that nobody waits for their files
};
