using Game.Features.Gear;
using Server;

namespace Game.Tests.UI.Answers.Together;

public sealed partial class GoodsStoryTests        // GoodsStoryTests.Chosen.cs: each press is about what she has chosen, and about nothing else
{
    /// <summary>Whoever presses on once that is gone loses nothing more.</summary>
    [TestCase("OmegaMaterialMillMode", 61013, new[] { "Apart", "Material61013" }, new[] { "decompositionBtn" })]
    [TestCase("Inventory", 90003, new[] { "Used", "Item90003" }, new[] { "useBtn" })]
    [TestCase("GearSellMode", 30802, new[] { "98_99_30802" }, new[] { "btnSell", "buttonOk", "yes" })]
    [TestCase("GearSellMode", 30803, new[] { "Apart", "97_99_30803" }, new[] { "btnDismantle", "yes", "ok" })]
    public void OnlyThatIsUsedUp(string place, int chosen, string[] choices, string[] presses)
    {
        Change(Anna, account =>
        {
            foreach (var thing in new[] { 61012, 61013, 61014, 90003, 90004, 90010, 90011 })
                account.Give(new(RewardTypes.REWARD_ITEM, thing, 1), account.Now);
            account.Change<ProfileData>().Stamina = 1;
        });
        Have((30702, 1), (30802, 1), (30703, 1), (30803, 1));
        HaveBestOptions(30703, 30803);
        Goto(place);
        Press(choices);
        List<int> gone = [];
        for (var times = 0; times < 3; times++)
        {
            var before = Things();
            Press(presses);
            gone.AddRange(before.Where(thing => Things().GetValueOrDefault(thing.Key) < thing.Value).Select(thing => thing.Key));
        }
        Assert.That(gone, Is.EqualTo(new[] { chosen }));

        Dictionary<int, int> Things()
        {
            Dictionary<int, int> things = [];
            Change(Anna, account => things = account.Get<Bag>().Items.Select(item => (item.id, (int)item.ItemValue)).Concat(account.Get<Bag>().Gear.Select(gear => (gear.id, 1)))
                .GroupBy(thing => thing.Item1).ToDictionary(same => same.Key, same => same.Sum(thing => thing.Item2)));
            return things;
        }
    }

    /// <summary>In the place of whatever else the first of their options was.</summary>
    void HaveBestOptions(params int[] pieces)
    {
        Change(Anna, account =>
        {
            foreach (var gear in account.Change<Bag>().Gear.Where(gear => pieces.Contains(gear.id)))
                gear.SetOptionId(1, GearOption.MakeOptionId(GearOptionTable.Instance.GetOptions(gear.GearItemData!.GetOptionGroupId(1))!.Find(option => option.IsMaxRarity)!));
        });
        ComeAnew();
    }
}
