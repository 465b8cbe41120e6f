using Server.Features.Matches;

namespace Server.Features.Matches.Master;

/// <summary>What a defender has held by now.</summary>
readonly record struct Defence(int Count, int Wins, int Health)
{
    public int Losses => Count - Wins;

    /// <summary>Victories by the round in which they came.</summary>
    public int First => (int)(Wins * 0.18);
    public int Second => (int)(Wins * 0.24);
    public int Third => (int)(Wins * 0.21);

    /// <summary>The rest went to the last bell.</summary>
    public int OnPoints => Wins - First - Second - Third;
}

/// <summary>How the people of the gym do in a season. It follows from the date, as everything that they do.</summary>
static class MasterForm
{
    /// <summary>Attacks of a day.</summary>
    public const int Attacks = 3;

    /// <summary>What a match scores that was won or lost, and by how much that differs.</summary>
    const int Won = 700, Lost = 160, Spread = 240;

    /// <summary>Score, victories and defeats of his attacks in a phase, by now.</summary>
    public static (int Score, int Wins, int Losses) AttacksOf(long number, Season season, eMasterLeagueState phase, DateTime now)
    {
        var (score, wins, losses) = (0, 0, 0);
        foreach (var day in season.DaysOf(phase, now))
        {
            var luck = Chance.Of("master", number, day.Ticks);
            var matches = Math.Min(Attacks, People.MatchesBetween(number, day, now < day.AddDays(1) ? now : day.AddDays(1)));
            for (var i = 0; i < matches; i++)
            {
                var isWon = luck.NextDouble() < 0.25 + 0.2 * People.StrengthOf(number) + 0.35 * FormOf(number, season);
                (wins, losses) = isWon ? (wins + 1, losses) : (wins, losses + 1);
                score += (int)((isWon ? Won : Lost) + Spread * (luck.NextDouble() - 0.5));
            }
        }
        return (score, wins, losses);
    }

    /// <summary>Some thirty of the hundred attack each of the five a day; in the final only the other four are left.</summary>
    public static Defence DefenceOf(long number, Season season, eMasterLeagueState phase, DateTime now)
    {
        var luck = Chance.Of("master defence", number, season.Number, (int)phase);
        var share = Math.Clamp(ExpectedOf(number, season) + 0.14 * (luck.NextDouble() - 0.5), 0.1, 0.9);
        var (least, spread) = phase == eMasterLeagueState.FINAL_PLAY ? (2, 2) : (24, 14);
        var count = season.DaysOf(phase, now).Sum(day => (least + spread * luck.NextDouble()) * Math.Min(1, (now - day).TotalDays));
        return new((int)count, (int)(count * share), (int)(28 + 44 * share));
    }

    /// <summary>What everybody expects of him as a defender. Luck decides the rest.</summary>
    public static double ExpectedOf(long number, Season season) => 0.32 + 0.12 * StrengthOf(number) + 0.3 * FormOf(number, season);

    /// <summary>Some seasons are better than others.</summary>
    static double FormOf(long number, Season season) => Chance.Of("form", number, season.Number).NextDouble();

    static double StrengthOf(long number) => People.IsOne(number) ? People.StrengthOf(number) : 0.5;

    /// <summary>Up to two boxers: a player's as he has set them, or those of one of the gym.</summary>
    public static List<MatchUserProfile> DefendersOf(this AccountStore accounts, long member)
    {
        if (accounts.Find(member) is not { } owner)
            return [];
        if (!People.IsOne(member))
        {
            var team = owner.Get<MasterRun>().Slots.FindAll(slot => slot is { TeamType: MasterSlot.Defence, CharacterId: > 0 });
            return team.Count == 0 ? [owner.ToOpponent()] : [.. team.Select(slot => accounts.FindBoxer(slot.Boxer) ?? owner.ToOpponent(slot.CharacterId))];
        }

        // His second one is as good, and somebody else.
        var faces = CharacterTable.Instance.GetSelectableCommonDatas();
        var first = owner.ToOpponent();
        var second = Enumerable.Range(0, faces.Count).Select(step => faces[(int)((member * 7 + 5 + step) % faces.Count)].CharacterID)
            .FirstOrDefault(face => face != first.Character_preset_data?.Character_id);
        return second == 0 ? [first] : [first, With(JsonMapper.ToObject<MatchUserProfile>(JsonMapper.ToJson(first))!, second)];
    }

    /// <summary>The same boxer with another body.</summary>
    static MatchUserProfile With(MatchUserProfile boxer, int face)
    {
        boxer.Character_preset_data?.Character_id = face;
        boxer.GearSlot?.Character_id = face;
        boxer.SkillSlots?.ForEach(slot => slot.Character_id = face);
        boxer.Costumes = [];
        return boxer;
    }
}
