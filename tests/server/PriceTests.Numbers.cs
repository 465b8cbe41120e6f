/*
 * Writes the results of the game's formulas and tables down as text and compares them with a
 * stored answer. Each section is a heading with pairs of a key and a line of values, handed to one
 * AnswerNotes object that is begun before the first section and compared after the last. Nearly
 * all values come straight from the tables and from gear made up on the spot; only the club
 * section changes the account. The small local functions at the end supply the training results
 * and the gear.
 */
namespace Server.Tests;

/// <summary>
/// What the rules make of the game's own tables, in the numbers that a player meets: answers/boxers/numbers.txt. A slip in a formula or in a table changes a line there.
/// </summary>
public sealed partial class PriceTests
{
    [Test]
    public void TheRulesInNumbers()
    {
        var notes = new AnswerNotes(_server, _ => false);
        notes.Begin();
        // Only boxers that a player can select are listed. A stat at level 60 is left out, and so
        // is one at 0 or below, which leaves those that stand out. A mastery is noted by the last
        // two digits of its id, so one that ends in 07 appears as 7.
        notes.Note("Boxers: build, what they are good and bad at, days as a partner, masteries", GymTable.Instance.TrainingStats.Where(row => row.TrainingCharacterID is var id
            && CharacterTable.Instance.GetSelectableCommonDatas().Any(face => face.CharacterID == id)).Select(row => ($"{row.TrainingCharacterID}", string.Join(", ",
            $"{CharacterTable.Instance.GetBodyData(row.TrainingCharacterID)!.BodyType}",
            string.Join(' ', row.CharacterStats.Values.Where(stat => stat.STAT_LEVEL is > 0 and not 60).Select(stat => $"{stat.STAT_ID} {stat.STAT_LEVEL}")),
            string.Join(' ', Enum.GetValues<DayOfWeek>().Where(row.IsPartnerDay)),
            string.Join(' ', CharacterMasteryTable.Items.Values.Where(mastery => mastery.CharacterID == row.TrainingCharacterID).Select(mastery => mastery.CharacterMasteryId % 100))))));
        // A stat whose highest level is 0 has no line at all.
        notes.Note("Stats: the highest level, its worth, what ten levels add", Enum.GetValues<StatType>().Where(stat => CommonLogicFunc.GetMaxStatLevel(stat) > 0).Select(stat => ($"{stat}",
            $"{CommonLogicFunc.GetMaxStatLevel(stat)} {CommonLogicFunc.GetStatLevelToValue(stat, CommonLogicFunc.GetMaxStatLevel(stat), 0)} {CommonLogicFunc.GetStatLevelToValue(stat, 10, 1)}")));

        var gym = GymTable.Instance;
        // The sets run from one machine to eight, some with the same machine twice, so that both
        // number and mixture show in the results. The wear is asked for the first machine of a set
        // only, at level 1, while the experience is listed for each place.
        notes.Note("Machines of a training: points that it costs, what it wears off, experience",
            new int[][] { [1], [1, 1], [1, 4], [1, 4, 1], [1, 4, 5], [1, 2, 3, 4], [4, 4, 5, 5, 4, 5], [1, 2, 3, 4, 5, 6, 7, 8] }
            .Select(set => (string.Join(' ', set), $"{gym.GetRequiredGymPointForTraining(set.Length)}, {gym.GetDurabilityAfterTraining(set[0], 1, set.Length)}, {Trained(set, 1, 100)}")));
        // The highest level of machine 1 is used for all three machines here. The second half goes
        // back to level 1 with a durability of 0.
        notes.Note("The same machines at their best, and broken", ("1 4 5", $"{Trained([1, 4, 5], gym.GetTrainingGoodsDataMaxCount(1), 100)}, {Trained([1, 4, 5], 1, 0)}"));
        // Tries each threshold from both sides: with exactly the experience that the table asks,
        // and with one point less. The key of a line is that experience, not the level.
        notes.Note("Experience for a level, and one point less", new[] { 0, 10, 30 }.Select(level => (gym.TrainingStatsLevelExp[level], level)).Select(one => ($"{one.Item1}", string.Join(' ',
            new[] { 0, 1 }.Select(less => gym.Grow(1001, StatType.POWER_JAB, one.level, one.Item1 - less, gym.GetTrainingGoodsDataMaxCount(1)))))));
        notes.Note("What a great success is worth", gym.GreatSuccess.Select(row => ($"{row.SelectRate}", $"{row.GreatSuccessPoint} {row.GreatSuccess}")));
        notes.Note("Steps of hard training: diamonds, with a partner", new[] { 1, 5, 10 }.Select(steps =>
            ($"{steps}", $"{GymTable.GetIntensiveTrainingPrice(steps, false)}, {GymTable.GetIntensiveTrainingPrice(steps, true)}")));

        // The order matters: the first three are the targets that other gear goes into, and all
        // six serve as food. That makes 3 * 6 = 18 lines, among them each target with a piece like
        // itself.
        GearItem[] kinds = [Gear(30701, 1), Gear(30703, 20), Gear(30706, 35), Gear(30803, 20), Gear(21103, 20), Gear(30799, 35)];
        // The first experience is without any help, the second with the flag set and bonuses of 20
        // and 10. Everything is rounded to whole numbers.
        notes.Note("Gear that other gear goes into: gold, experience; with all who help",
            kinds[..3].SelectMany(target => kinds.Select(food => ($"{target.id}/{target.level} with {food.id}/{food.level}",
            $"{CommonLogicFunc.GetGloveLevelUpPrice(target, food):0} {CommonLogicFunc.GetGloveLevelUpExp(target, food, false, 0, 0):0} "
                + $"{CommonLogicFunc.GetGloveLevelUpExp(target, food, true, 20, 10):0}"))));
        notes.Note("Gear: last level, next grade, gold for it, for two together, for a sale", kinds.Select(gear => ($"{gear.id}",
            $"{gear.MaxLevel} {gear.GearItemData!.GradeUpID} {CommonLogicFunc.GetGearGradeUpPrice(gear.GearItemData)} "
                + $"{CommonLogicFunc.CalcGearCombinePrice(gear, gear)} {gear.GearItemData.SellPrice}")));
        GearItem[] mates = [.. kinds, Gear(31303, 1)];
        // Both must have the same rarity, and the lower id comes first, so a pair is listed once:
        // 30703 with 30701 is skipped in favour of 30701 with 30703. A piece is also paired with
        // itself, and pairs that can become nothing are dropped.
        notes.Note("What two pieces may become", mates.SelectMany(one => mates.Where(other => other.Rarity == one.Rarity && other.id >= one.id).Select(other => ($"{one.id} and {other.id}",
            string.Join(' ', GearCombineTable.Instance.CombineList(one.GearItemData!, other.GearItemData!).Select(row => row.Item))))).Where(pair => pair.Item2.Length > 0));

        var options = GearOptionChangeTable.Instance;
        // Gear without a row for changing options is filtered out first; the lookup inside relies
        // on that when it takes the row as present.
        notes.Note("New options: gold, coins; new values: price, coins; points; with one that stays", kinds.Where(gear => options.GetGearOptionChange(gear.GearItemData!) != null).SelectMany(gear =>
            new[] { 0, 1, 2 }.Select(kept =>
            {
                var (price, rate, points) = (options.GetGearOptionChange(gear.GearItemData!)!, options.GetGearOptionFixRate(gear.Rarity, kept), options.GetOptionSelectData(gear.Rarity));
                // The last value needs the kept options as flags, and (1 << kept) - 1 sets that
                // many of the lowest bits: 0 kept gives 0, 1 gives 1, 2 gives 3.
                return ($"{gear.id} keeps {kept}", $"{options.CalcPrice(rate, price.OptionChange_PriceAmount)} {options.CalcOCoin(rate, price.OptionChange_OCoinAmount)}, "
                    + $"{options.CalcValuePrice(rate, price.OptionValueChange_PriceAmount)} {options.CalcValueOCoin(rate, price.OptionValueChange_OCoinAmount)}, "
                    + $"{options.CalcOptionSelectPoint(points, kept, false)} {options.CalcOptionSelectPoint(points, kept, true)}, "
                    + $"{CommonLogicFunc.GetGloveOptionChangeCost(gear.GearItemData!, false, (GloveFixedOption)((1 << kept) - 1))}");
            })));
        notes.Note("Sponsors: what a level brings", VipTable.Items.Keys.SelectMany(id => new[] { 1, 10, 20 }.Select(level => ($"{id} {level}",
            string.Join(' ', Enum.GetValues<eBenefitType>().Select(benefit => VipTable.Instance.GetVipBenefitValue(id, level, benefit)))))));
        notes.Note("The club: what each month that is paid for brings", Enumerable.Range(1, 12).Select(month =>
        {
            // The end lies one day ahead, so the subscription still runs when its benefits are
            // read in the next step.
            _server.Change(account => (account.Change<SubscriptionAutoInfo>().ID, account.Change<SubscriptionAutoInfo>().AutoCount, account.Change<SubscriptionAutoInfo>().ExpiredDate) =
                (60001, month, account.Now.AddDays(1)));
            // Changing and reading belong together in one step, since each month overwrites the
            // one before. ToArray carries out all twelve at once, before the notes receive them.
            // Afterwards the account keeps month 12, which a section added below would meet.
            return ($"{month}", string.Join(' ', Enum.GetValues<eSubscriptionBenefitType>().Select(benefit => Subscriptions.BenefitOf(_server.Account, benefit))));
        }).ToArray());
        notes.Compare("answers/boxers/numbers");

        string Trained(int[] set, int level, int durability)
        {
            // One dictionary goes through all places of a set in their order, and each call starts
            // with an empty one, so nothing passes from one set to the next. The set 1 4 5 gives
            // three numbers, one for each place.
            var percent = new Dictionary<int, double>();
            return string.Join(' ', set.Select((_, place) => gym.GetExpAfterTraining(percent, [.. set], place, level, durability, 1, 1)));
        }

        // Only id and level are filled in; such a piece lies in no bag, and its table data are
        // found by its id.
        static GearItem Gear(int id, byte level) => new() { id = id, level = level };
    }
}
