/*
 * Keeps the score behind the match result: who attacked and hit first, groggy scores, punches
 * landed or failed by type, and damage received. During a round ProcAttackResultType runs the
 * first three steps in turn, while ProcDamage calls ApplyGameResultDamage as soon as damage is
 * taken. Lands is the test they share for a blow that got through. CountFailure also serves the
 * clinch, for a punch the grab stopped.
 */
using static Game.App.GameManager;

namespace Game.Fight.Rules;

/// <summary>What a punch adds to the record of the match, beside the hits and totals that the rules count.</summary>
public static partial class Punches
{
    static void ProcFirstHit(AttackResult result)
    {
        if (firstAttacker != null && firstHitter != null)
            return;

        // The first attacker is whoever threw first, even if the punch missed. The first hitter
        // waits for a blow that lands and can be the other boxer.
        firstAttacker ??= result.hitter;
        if (firstHitter == null && Lands(result))
        {
            firstHitter = result.hitter;
            if (IsPlayer(firstHitter) && !practiceMode)
                BoxerHud.ShowPanelEffect(eEffectName.FirstHit);
        }

        if (firstHitter == null)
            return;

        // Reached only by the punch that sets firstHitter, since later ones return at the top. The
        // initiative is therefore settled once, for both boxers.
        foreach (var boxer in Boxers())
            boxer.gameResultAttribute.gainInitiative = TessalyExtension.CalcGainInitiative(boxer, firstAttacker, firstHitter);
    }

    static void ApplyGameResultGroggy(AttackResult result)
    {
        if (!result.target.isGroggy)
            return;

        // Defended is half of the score, success the other half.
        var (hitter, target) = (result.hitter.gameResultAttribute, result.target.gameResultAttribute);
        // The target loses the defended half and keeps the success half: BothSuccess becomes
        // SuccessGroggy. A score without the defended half stays, so a second groggy blow takes
        // nothing more.
        target.groggyScore = target.groggyScore switch
        {
            GroggyScore.DefenseGroggy => GroggyScore.BothFail,
            GroggyScore.BothSuccess => GroggyScore.SuccessGroggy,
            var score => score,
        };
        // The hitter gains the success half and keeps the defended one: DefenseGroggy becomes
        // BothSuccess. A score that has it already stays.
        hitter.groggyScore = hitter.groggyScore switch
        {
            GroggyScore.BothFail => GroggyScore.SuccessGroggy,
            GroggyScore.DefenseGroggy => GroggyScore.BothSuccess,
            var score => score,
        };
    }

    static void ApplyGameResultAttack(AttackResult result)
    {
        var hitter = result.hitter;
        // The && binds before the ||. A mega punch under way is not counted as a punch unless it
        // is of the buff type, and a hitter without a current attack has no type to count under.
        if (hitter.IsAttackingMegaPunch && !hitter.IsBuffTypeMegaPunch || hitter.curAttack is not { type: var punch })
            return;

        // A guard break counts as a success although it does not have to land. A miss or an
        // ordinary block is a failure.
        if (Lands(result) || result.isGuardBreak)
            CountSuccess(hitter.gameResultAttribute, punch, result.isCounterHit, result.isCritical);
        else
            CountFailure(hitter.gameResultAttribute, punch);

        // A punch without any damage was a feint, and this answer made it fail.
        if (result.isCounterHit && result.target.prevAttack is { damageDP: <= 0, damageHP: <= 0 } feint)
            CountFailure(result.target.gameResultAttribute, feint.type);
    }

    static void ApplyGameResultDamage(AttackResult result)
    {
        var record = result.target.gameResultAttribute;
        record.totalDamageReceived += result.damageHP;
        record.totalDamageReceivedDP += result.damageDP;
        // The totals above include damage that came through a block. The split below takes only
        // blows that land, so its two parts can add up to less than the total.
        if (!Lands(result))
            return;

        if (result.isCritical)
            record.criticalAttackDamageReceived += result.damageHP;
        else
            record.generalAttackDamageReceived += result.damageHP;
    }

    static bool Lands(AttackResult result) => result.isHitOrMegaPunch || result.isDamaged;

    static void CountSuccess(GameResultAttribute record, AttackType punch, bool isCounter, bool isCritical)
    {
        // Other punch types have no counters and change nothing.
        switch (punch)
        {
            case AttackType.Jab:
                Count(ref record.jabHitCount, ref record.jabCounterCount, ref record.jabCriticalCount);
                break;
            case AttackType.Hook:
                Count(ref record.hookHitCount, ref record.hookCounterCount, ref record.hookCriticalCount);
                break;
            case AttackType.Uppercut:
                Count(ref record.uppercutHitCount, ref record.uppercutCounterCount, ref record.uppercutCriticalCount);
                break;
        }

        void Count(ref int hits, ref int counters, ref int criticals)
        {
            // A counter is counted instead of a hit, a critical on top of either: a critical
            // counter adds 0 hits, 1 counter and 1 critical.
            hits += isCounter ? 0 : 1;
            counters += isCounter ? 1 : 0;
            criticals += isCritical ? 1 : 0;
        }
    }

    static void CountFailure(GameResultAttribute record, AttackType punch)
    {
        switch (punch)
        {
            case AttackType.Jab:
                record.jabFailuresCount++;
                break;
            case AttackType.Hook:
                record.hookFailuresCount++;
                break;
            case AttackType.Uppercut:
                record.uppercutFailuresCount++;
                break;
        }
    }
}
