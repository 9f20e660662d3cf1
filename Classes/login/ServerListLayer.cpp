/*
 * Shows the zones on the left and the servers of the chosen zone on the right, below a line with
 * the last server. currZone is the state that ties them together: it decides which zone is
 * highlighted and which servers are listed. Cells carry their zone or server id as tag, and tap()
 * turns a tag back into a zone to show or a server to choose. A choice goes to the caller's
 * callback, then the layer closes.
 */
#include "login/ServerListLayer.h"

#include "ui/Utils.h"

namespace
{
constexpr int RECOMMENDED_ZONE = 0; // the others count from 1
constexpr int ZONE_SIZE = 10;
constexpr const char* HIGHLIGHT = "SELECT_NAME";

constexpr Size PANEL{872, 525};
constexpr float MARGIN = 24;
constexpr Size ZONE_BOX{220, 476};
constexpr Size ZONE_VIEW{206, 457};
constexpr float ZONE_GAP = 9;
constexpr Size LAST_SERVER_LINE{600, 50};
constexpr Size SERVER_BOX{600, 410};
constexpr Size SERVER_VIEW{590, 392};
constexpr float SERVER_COLUMNS[] = {5, 300};
constexpr float SERVER_ROW = 80;
constexpr float SERVER_TOP = 4;

constexpr Rect PANEL_MIDDLE{40, 40, 5, 5};
constexpr Rect BOX_MIDDLE{10, 10, 10, 10};

const TextStyle ZONE_NAME{.outline = {BLACK, 2}};
const TextStyle LAST_SERVER{.size = 22, .outline = {BLACK, 2}};
const TextStyle ROLE{.size = 16, .outline = {BLACK, 1}};

Node* createBox(Size size)
{
    return NineSlice::create("dl_ui_neirdi.png", size, BOX_MIDDLE);
}
}

ServerListLayer* ServerListLayer::create(const ServerList& list, Chosen chosen)
{
    return make<ServerListLayer>(list, std::move(chosen));
}

bool ServerListLayer::init()
{
    // initUI() must come first, since it creates the two scroll views that the next two calls
    // fill.
    initUI();
    initZoneList();
    initServerList();
    takeTouches({this, &ServerListLayer::tap});
    return true;
}

void ServerListLayer::initUI()
{
    AdaptationScreenScale(add(Sprite::createFromFile("splash.png"), {.at = size().center()}));
    add(createLayerTitle("ui_biaotizi_xuanzdq.png"), {.at = {0, height()}});
    add(MenuItem::create(Sprite::create("dl_ui_public_fanhui_01.png"), button(this, &BaseLayer::close)),
        {.at = {width(), height()}, .anchor = TOP_RIGHT});

    Node* panel =
        add(NineSlice::create("dl_ui_liebiaodikuang.png", PANEL, PANEL_MIDDLE), {.at = size().center() - Vec2{0, 10}});
    // Each add() returns the node just added, so zoneList is the scroll view inside the box, not
    // the box itself.
    zoneList = panel->add(createBox(ZONE_BOX), {.at = {MARGIN, MARGIN}, .anchor = BOTTOM_LEFT})
                   ->add(ScrollView::create(ZONE_VIEW), {.at = {7, 7}, .anchor = BOTTOM_LEFT});
    addLastServer(panel);
    serverList = panel->add(createBox(SERVER_BOX), {.at = {PANEL.width - MARGIN, MARGIN}, .anchor = BOTTOM_RIGHT})
                     ->add(ScrollView::create(SERVER_VIEW), {.at = {5, 7}, .anchor = BOTTOM_LEFT});
}

void ServerListLayer::addLastServer(Node* panel)
{
    Node* line = panel->add(createBox(LAST_SERVER_LINE),
                            {.at = {PANEL.width - MARGIN, PANEL.height - MARGIN}, .anchor = TOP_RIGHT});
    const float middle = LAST_SERVER_LINE.height / 2;
    line->add(Label::create("上次登录：", LAST_SERVER), {.at = {15, middle}, .anchor = MIDDLE_LEFT});

    const ValueMap server = list.lastServer();
    // Without a last server only the caption stands there, and lastServerLine stays null.
    if (server.empty())
        return;
    line->add(Label::create(serverName(server), LAST_SERVER),
              {.at = {LAST_SERVER_LINE.width - 30, middle}, .anchor = MIDDLE_RIGHT});
    lastServerLine = line;
}

// The newest zone comes first, after the recommended servers.
void ServerListLayer::initZoneList()
{
    // Rounded up, so that a started zone counts: 23 servers give (23 + 9) / 10 = 3 zones. Counting
    // servers instead of looking at their ids fits ids that run from 1 without gaps.
    const int zones = (list.servers.size() + ZONE_SIZE - 1) / ZONE_SIZE;
    std::vector<Node*> cells{createZoneCell(RECOMMENDED_ZONE)};
    for (int zone = zones; zone > 0; --zone)
        cells.push_back(createZoneCell(zone));
    zoneList->stack(cells, ZONE_GAP);
}

Node* ServerListLayer::createZoneCell(int zone) const
{
    // Zone 2 is named "11-20服". The last zone shows its full range too, even if it holds fewer
    // servers.
    const std::string name =
        zone == RECOMMENDED_ZONE ? "推荐服务器" : formatText("%d-%d服", (zone - 1) * ZONE_SIZE + 1, zone * ZONE_SIZE);
    Node* cell = Sprite::create("ui_dengl_lieb2.png");
    cell->setTag(zone);
    // Every cell has its highlight from the start, mostly hidden; showZone() finds it by name and
    // only switches its visibility.
    cell->add(Sprite::create("ui_dengl_lieb1.png"),
              {.at = cell->size().center(), .visible = zone == currZone, .name = HIGHLIGHT});
    cell->add(Label::create(name, ZONE_NAME), {.at = cell->size().center()});
    return cell;
}

void ServerListLayer::initServerList()
{
    const ValueMap servers = serversOf(currZone);
    // Two servers share a row, and an odd one gets a row for itself: 5 servers need 3 rows. Their
    // 240 points are less than the view, so the content takes the view's 392 and the rows still
    // begin at the top.
    const int rows = (servers.size() + 1) / 2;
    const float height = std::max(float(rows) * SERVER_ROW, SERVER_VIEW.height);

    Node* content = serverList->container();
    // The same container serves every zone, so the cells of the one before have to go first.
    content->removeChildren();
    int place = 0;
    for (const Value& id : sortMapKeysBy(servers, "KEY_SERVER_ID"))
    {
        // Places run left, right, then down. Place 3 is in the right column of the second row: x
        // 300 and, with a height of 392, y 392 - 4 - 80 = 308.
        const Vec2 at{SERVER_COLUMNS[place % 2], height - SERVER_TOP - float(place / 2) * SERVER_ROW};
        content->add(createServerCell(servers[id.asString()].asMap()),
                     {.at = at, .anchor = TOP_LEFT, .tag = id.asInt()});
        ++place;
    }
    serverList->setContentSize({SERVER_VIEW.width, height});
    serverList->setOffset(serverList->minOffset());
}

Node* ServerListLayer::createServerCell(const ValueMap& server) const
{
    Node* cell = Sprite::create("ui_dengl_xuanfu.png");
    addServerLabel(cell, server, 30);

    const ValueMap role = list.roles[server["KEY_SERVER_ID"].asString()].asMap();
    if (role.empty())
        return cell;
    const Vec2 edge{cell->width() - 10, cell->height() / 2};
    // Both labels hang on the same point. An anchor below 0 lifts the name just above the middle,
    // one above 1 drops the level just below it.
    cell->add(Label::create(role["KEY_SERVER_USER_NAME"].asString(), ROLE), {.at = edge, .anchor = {1, -0.1f}});
    cell->add(Label::create(formatText("%d级", role["KEY_SERVER_USER_LV"].asInt()), ROLE),
              {.at = edge, .anchor = {1, 1.1f}});
    return cell;
}

// Where there is a server 0, it stands for every zone.
ValueMap ServerListLayer::serversOf(int zone) const
{
    ValueMap servers;
    for (const auto& [id, server] : list.servers)
    {
        const int number = server["KEY_SERVER_ID"].asInt();
        const bool recommended = server["KEY_SERVER_FLAG"].asInt() == ServerList::RECOMMENDED;
        // Servers 11 to 20 fall into zone 2: (11 + 9) / 10 and (20 + 9) / 10 both give 2, while 21
        // gives 3. A recommended server is listed in its numbered zone as well.
        const bool inZone = list.servers.has("0") ? number == 0 : (number + ZONE_SIZE - 1) / ZONE_SIZE == zone;
        if (zone == RECOMMENDED_ZONE ? recommended : inZone)
            servers[id] = server;
    }
    return servers;
}

// --- What the player does

void ServerListLayer::tap(const Touch& touch)
{
    // The limit on travel keeps a drag that ends on the line from choosing a server.
    if (touch.travelled() <= TAP_TRAVEL && isTouchInNode(touch, lastServerLine))
        choose(list.lastServer());
    else if (const Node* zone = zoneList->tappedRow(touch))
        showZone(zone->tag());
    else if (const Node* server = serverList->tappedRow(touch))
        choose(list.servers[std::to_string(server->tag())].asMap());
}

void ServerListLayer::showZone(int zone)
{
    // A tap on the zone already shown leaves the server list and its scroll position alone.
    if (zone == currZone)
        return;
    currZone = zone;
    // Switching highlights, rather than building the cells anew, leaves the zone list where the
    // player has scrolled it.
    for (const Ref<Node>& cell : zoneList->container()->children())
        cell->child(HIGHLIGHT)->setVisible(cell->tag() == zone);
    initServerList();
}

void ServerListLayer::choose(const ValueMap& server)
{
    // The callback runs while the layer is still open; closing comes last, and nothing of the
    // layer is used after it.
    chosen(server);
    close();
}
