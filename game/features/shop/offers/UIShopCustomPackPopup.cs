namespace Game.Features.Shop.Offers;

/// <summary>A package that the buyer puts together: of each row he chooses one thing.</summary>
public sealed class UIShopCustomPackPopup : UIPopupActivity
{
    public const string NAME = "ShopCustomPackPopup";
    public static readonly IntentKey<CRMProductData> ROW = new();
    public static readonly IntentKey<Action<List<int>>> DONE = new();

    CRMProductData _row = null!;
    Action<List<int>>? _done;
    int?[] _chosen = [];

    public UILabel title = null!;
    public List<UIRewardChoice> rows = [];
    public UIPriceItem price = null!;

    /// <param name="done">Gets the chosen packages, in the order of the rows.</param>
    public static void Show(CRMProductData row, Action<List<int>> done) => UIPopupUtil.ShowPopup(NAME, new() { { ROW, row }, { DONE, done } });

    public override void OnCreate(Intent it)
    {
        _row = it.Get(ROW)!;
        _done = it.Get(DONE);
        title.text = StringTable.Instance.GetItem(_row.Name);

        var choices = OfferManager.ChoicesOf(_row);
        _chosen = new int?[choices.Count];
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].sceneObject.active = i < choices.Count;
            if (i >= choices.Count)
                continue;
            var place = i;
            rows[i].Show(choices[i], package =>
            {
                _chosen[place] = package;
                price.IsEnabled = _chosen.All(chosen => chosen != null);
            });
        }
        price.SetPrice(_row);
    }

    public override void OnClose()
    {
    }

    public void OnClickBuy()
    {
        UIPopupManager.instance.ClosePopup();
        _done?.Invoke([.. _chosen.OfType<int>()]);
    }
}

/// <summary>A row of packages of which one is taken. A single one is taken already.</summary>
public sealed class UIRewardChoice : SceneComponent
{
    public List<UICommonRewardIcon_RecyclingScrollListItem> icons = [];
    public UILabel chosen = null!;

    public void Show(List<int> packages, Action<int> onChoose)
    {
        for (var i = 0; i < icons.Count; i++)
        {
            var icon = icons[i];
            icon.sceneObject.active = i < packages.Count;
            if (i >= packages.Count)
                continue;
            var package = packages[i];
            icon.Set(RewardTable.Instance.GetPackageItem(package)![0]);
            icon.OnClickItem = () =>
            {
                foreach (var other in icons)
                    other.IsSelected = other == icon;
                chosen.text = string.Join(", ", RewardTable.Instance.GetPackageItem(package)!.Select(reward => reward.GetName()));
                onChoose(package);
            };
        }
        chosen.text = StringTable.Instance.GetItem("Offer_Choose_One");
        if (packages.Count == 1)
            icons[0].OnClickItem!();
    }
}
