/*
 * Writes the announcements in the order given, each as its time and text, without sorting or
 * filtering them.
 */
#include "local/replies/City.h"

Package marquee(const std::vector<Announcement>& announcements)
{
    Package reply = acceptedReply(MARQUEE);
    putList(reply, announcements, [&](const Announcement& announcement) {
        reply.putLong(announcement.time);
        reply.putUTF8(announcement.text);
    });
    return reply;
}
