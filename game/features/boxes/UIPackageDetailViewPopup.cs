namespace Game.Features.Boxes;

/// <summary>What is in a package.</summary>
public sealed class UIPackageDetailViewPopup : UIContentsPopup
{
    public const string NAME = "PackageDetailViewPopup";
    public static readonly IntentKey<IReadOnlyList<RewardItem>> REWARDS = new();

    public override void OnCreate(Intent it)
    {
        title.text = StringTable.Instance.GetItem(it.Get(TITLE)!);
        foreach (var reward in it.Get(REWARDS) ?? [])
            Add(reward, "");
        End();
    }
}
