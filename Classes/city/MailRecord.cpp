/*
 * Reads a list of letters from a package, first their number and then the fields of each, and logs
 * them.
 */
#include "city/MailRecord.h"

#include "engine/base/Log.h"
#include "items/Rewards.h"
#include "net/Package.h"

std::vector<MailRecord> readMail(Package& reply)
{
    const int count = reply.getShort();
    logLine("邮件数量:%i", count);
    std::vector<MailRecord> letters;
    reply.getEntries(count, [&] {
        // The braces guarantee that the fields are read from left to right. Each call takes the
        // next value from the package, so their order here must stay that of the data.
        const MailRecord& mail =
            letters.emplace_back(MailRecord{reply.getInt(), reply.getUTF8(), reply.getByte(), reply.getByte(),
                                            reply.getUTF8(), reply.getUTF8(), reply.getUTF8(), readRewards(reply)});
        logLine("邮件ID:%d 发件人:%s 类型:%i 状态:%i 时间:%s 标题:%s 内容:%s 附件:%i", mail.id, mail.sender.c_str(),
                mail.type, mail.state, mail.time.c_str(), mail.title.c_str(), mail.text.c_str(), mail.gifts.size() / 2);
        for (int gift = 0; gift < mail.gifts.size(); gift += 2)
            logLine("   ID:%i 数量:%i", mail.gifts[gift].asInt(), mail.gifts[gift + 1].asInt());
    });
    return letters;
}
