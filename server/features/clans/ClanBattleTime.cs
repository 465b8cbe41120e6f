namespace Server.Features.Clans;

/// <summary>
/// Lets a clan's battle go on while its players do something else: the clans meet, wait, and fight for some hours. The dates lie in the battle,
/// so each thing happens once, whichever member comes first.
/// </summary>
public sealed class ClanBattleTime : IHappens
{
    const int Attacks = 3;

    /// <summary>Most attacks come early: of so many hours two thirds are left after the first one.</summary>
    const double Early = 1.63;

    /// <summary>A bout on a player's boxer shows as running for so long.</summary>
    static readonly TimeSpan Bout = TimeSpan.FromMinutes(4);

    /// <summary>Whoever has less than this share of his health is spoken of.</summary>
    const int Hurt = 50;

    public DateTime Next(Account account) => BattlesOf(account).Select(battle => NextOf(account, battle)).DefaultIfEmpty(DateTime.MaxValue).Min();

    /// <summary>Whoever comes brings on all of them: the players of a battle may have left their clan, or never come again.</summary>
    static IEnumerable<ClanBattle> BattlesOf(Account account) => account.Home.World<ClanCampaigns>().All.Select(campaign => campaign.Battle).OfType<ClanBattle>();

    static DateTime NextOf(Account account, ClanBattle battle)
    {
        if (battle.State == ClanMatchState.QUEUE)
            return battle.Meets;
        if (battle.State == ClanMatchState.WAITING)
            return battle.Begins;

        // The end waits for bouts that are still fought: whoever was away for the whole battle has defended himself, too.
        var end = EndOf(account.Home, battle);
        var next = battle.Plans is [var plan, ..] && plan.When < end ? plan.When : battle.Bouts.Count == 0 ? end : DateTime.MaxValue;
        foreach (var bout in battle.Bouts)
        {
            account.Home.Ring.Ask(NameOf(battle, bout), () => OrderOf(account.Home, battle, bout));
            if ((account.Home.Ring.IsDone(NameOf(battle, bout)) || !account.Home.Ring.IsOpen) && bout.When < next)
                next = bout.When;
        }
        return next;
    }

    /// <summary>Once nobody can attack any more, nobody waits for the time to run out.</summary>
    static DateTime EndOf(AccountStore accounts, ClanBattle battle) => battle.Fighters.Exists(fighter => battle.HasTarget(fighter)
            && (People.IsOne(fighter.MemberIdx) ? battle.Plans.Exists(plan => plan.By == fighter.MemberIdx)
                : fighter.GetAttackChanceCount() > 0 && accounts.Clans.Find(fighter.ClanIdx)?.Find(fighter.MemberIdx) != null))
        ? battle.Ends : battle.Attacks.Select(attack => attack.When).Append(battle.Begins).Max();

    public void Happen(Account account, DateTime due)
    {
        var home = account.Home;
        var number = BattlesOf(account).MinBy(battle => NextOf(account, battle))!.Clan;
        var campaign = home.ChangeCampaign(number);
        var battle = campaign.Battle!;

        // Without players a clan of the gym is as it was before; one that was closed has nobody who reads of it.
        var clan = home.Clans.Find(number) ?? new() { Number = number };
        if (clan.Players.Any())
            clan = home.Clans.Change(clan);
        if (battle.State == ClanMatchState.QUEUE)
        {
            Meet(home, clan, campaign, battle);
            PushMessages.Note(home, clan, NotificationGroupItemType.ClanBattleTargetMatchingEnd);
        }
        else if (battle.State == ClanMatchState.WAITING)
        {
            Begin(battle);
            PushMessages.Note(home, clan, NotificationGroupItemType.ClanBattleStart);
        }
        else if (battle.Bouts.Find(bout => home.Ring.IsDone(NameOf(battle, bout)) || !home.Ring.IsOpen) is { } bout)
            End(home, clan, battle, bout, home.Ring.Take(NameOf(battle, bout)));
        else if (EndOf(home, battle) is var end && battle.Plans is [var plan, ..] && plan.When < end)
            Attack(home, clan, battle, plan);
        else
        {
            battle.Ends = end;
            ClanBattleBooks.Close(home, clan, campaign, battle);
            PushMessages.Note(home, clan, NotificationGroupItemType.ClanBattleEnd);
        }
    }

    static void Meet(AccountStore accounts, Clan clan, ClanCampaign campaign, ClanBattle battle)
    {
        var (enemy, fighters) = ClanOpponents.Find(accounts, campaign, battle.Fighters.ConvertAll(fighter => fighter.MemberIdx));
        battle.Enemy = enemy.Number;
        battle.Fighters.AddRange(fighters.Select((member, place) => ClanOpponents.MakeFighter(accounts, enemy.Number, member, place + 1)));
        battle.Begins = accounts.Now.AddSeconds(ConstantTable.Instance[ConstantsType.ClanBattlePreparePeriod]);
        battle.Ends = battle.Begins.AddSeconds(ConstantTable.Instance[ConstantsType.ClanBattlePlayPeriod]);
        clan.Comment(ClanTopic.BattleSoon, accounts.Now);
    }

    /// <summary>From now on nobody changes his defenders.</summary>
    static void Begin(ClanBattle battle)
    {
        battle.HasBegun = true;
        battle.Plans =
        [
            .. battle.Fighters.Where(fighter => People.IsOne(fighter.MemberIdx)).SelectMany(fighter => Enumerable.Range(0, Attacks).Select(_ => new ClanPlan
            {
                By = fighter.MemberIdx, When = battle.Begins + (battle.Ends - battle.Begins) * (0.97 * Math.Pow(Chance.Next(1, 1000) / 1000.0, Early)),
            })).OrderBy(plan => plan.When),
        ];
    }

    static void Attack(AccountStore accounts, Clan clan, ClanBattle battle, ClanPlan plan)
    {
        battle.Plans.Remove(plan);
        var attacker = battle.Find(plan.By)!;
        var boxer = Enumerable.Range(0, Attacks).Select(slot => attacker.Defender(slot).Boxer)
            .First(boxer => !attacker.AttackedWith.Contains(boxer) && !battle.Bouts.Exists(bout => bout.By == attacker.MemberIdx && bout.Boxer == boxer));
        var targets = from at in battle.Fighters
                      where at.ClanIdx != attacker.ClanIdx
                      from slot in Enumerable.Range(0, Attacks)
                      let defender = at.Defender(slot)
                      where defender.LoseRound == 0 && defender.PlaysUntil <= accounts.Now && !battle.Bouts.Exists(bout => bout.At == at.MemberIdx && bout.Slot == slot)
                      select (At: at, Slot: slot, Defender: defender);

        // They like to finish what somebody has begun.
        var (target, place, known) = Chance.ChoiceOne(targets, one => 10 + (100 - one.Defender.Health) / 2 + 8 * one.At.GetLoseCount());
        if (target == null)
            return;

        if (!People.IsOne(target.MemberIdx) && accounts.Ring.IsOpen)
        {
            battle.Bouts.Add(new() { By = attacker.MemberIdx, Boxer = boxer, At = target.MemberIdx, Slot = place, Seed = Chance.Next(int.MaxValue), When = accounts.Now });
            target.SetDefender(place, known with { PlaysUntil = accounts.Now + Bout });
            return;
        }

        var (isWon, round, health) = ClanOdds.Decide(accounts.People.Find(attacker.MemberIdx)?.StarPoints ?? 0, accounts.People.Find(target.MemberIdx)?.StarPoints ?? 0, known.Health);
        Count(accounts, clan, battle, new()
        {
            By = attacker.MemberIdx, Boxer = boxer, At = target.MemberIdx, Slot = place, IsWon = isWon, IsKo = isWon, Round = round, Seconds = ClanOdds.SecondsOf(isWon, round),
            When = accounts.Now,
        }, health);
    }

    /// <summary>A bout on a player's boxer is over.</summary>
    /// <param name="result">None when it could not be fought.</param>
    static void End(AccountStore accounts, Clan clan, ClanBattle battle, ClanBout bout, RingResult? result)
    {
        battle.Bouts.Remove(bout);
        var (known, seconds) = (battle.Find(bout.At)!.Defender(bout.Slot), (int)ConstantTable.Instance[ConstantsType.RoundTime]);
        if (known.LoseRound != 0)
            return;
        var (isWon, round, health) = ClanOdds.Decide(accounts.People.Find(bout.By)?.StarPoints ?? 0, accounts.People.Find(bout.At)?.StarPoints ?? 0, known.Health);
        if (result != null)
            (isWon, round, health) = (!result.PlayerWins, Math.Clamp((result.PlayedRoundTime - 1) / seconds + 1, 1, 3), result.PlayerHealth);
        Count(accounts, clan, battle, new()
        {
            By = bout.By, Boxer = bout.Boxer, At = bout.At, Slot = bout.Slot, IsWon = isWon, IsKo = isWon, Round = round, Seconds = result?.PlayedRoundTime ?? round * seconds,
            When = bout.When, Replay = result?.Replay is { } record ? accounts.KeepReplay(JsonMapper.ToJson(record)) : "",
        }, health);
    }

    static void Count(AccountStore accounts, Clan clan, ClanBattle battle, ClanAttack attack, int health)
    {
        battle.Count(attack, health);
        if (battle.Find(attack.At) is { } at && at.ClanIdx == battle.Enemy && !attack.IsWon && at.Defender(attack.Slot).Health < Hurt)
            clan.Comment(ClanTopic.Wounded, accounts.Now, at.name, at.Defender(attack.Slot).Health);
    }

    /// <summary>He defends as he is when the bout begins.</summary>
    static RingOrder? OrderOf(AccountStore accounts, ClanBattle battle, ClanBout bout) => accounts.Find(bout.At) is not { } owner ? null : new()
    {
        Player = ClanOpponents.ProfileOf(accounts, bout.At, battle.Find(bout.At)!.Defender(bout.Slot).Boxer), Enemy = ClanOpponents.ProfileOf(accounts, bout.By, bout.Boxer),
        PlayerHabits = owner.Get<GamePlayData>(), PlayerRanks = Defence.RanksOf(owner), Seed = bout.Seed, PlayerHealth = battle.Find(bout.At)!.Defender(bout.Slot).Health,
    };

    static string NameOf(ClanBattle battle, ClanBout bout) => $"clan {battle.Number}/{bout.Seed}";
}
