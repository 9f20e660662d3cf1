/*
 * Writes the result of a training as three lists of pairs: balances by currency, then gains and
 * losses by attribute.
 */
#include "local/replies/Artifacts.h"

Package artifactTrained(const ArtifactTraining& training)
{
    Package reply = acceptedReply(ARTIFACT_TRAIN);
    putList(reply, training.money, [&](const auto& balance) {
        // The currency has to fit into a byte: 256 would arrive as 0.
        reply.putByte(uint8_t(balance.first));
        reply.putInt(balance.second);
    });
    // Nothing but their order tells gains from losses.
    for (const auto* changes : {&training.gains, &training.losses})
        putList(reply, *changes, [&](const auto& change) {
            reply.putInt(change.first);
            reply.putInt(change.second);
        });
    return reply;
}
