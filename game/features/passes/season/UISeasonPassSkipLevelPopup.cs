namespace Game.Features.Passes.Season;

/// <summary>Asks before a level is skipped. Season passes and the training pass share it: it acts for the one that it is told.</summary>
public sealed class UISeasonPassSkipLevelPopup : UIPopupActivity
{
    const string NAME = "SeasonPassSkipLevelPopup";

    int _passId, _price;
    Action<int>? _refreshCategoryTab;
    Action<List<SeasonPassData>>? _refreshProductsList;
    Action<SeasonPassMemberInfo?>? _refreshMemberInfo;

    public UILabelHelper desc = null!;
    public UIPriceItem price = null!;

    static SeasonPassManager Passes => SeasonPassManager.instance;

    static MissionPassManager Training => MissionPassManager.instance;

    bool IsTraining => _passId == Training.SeasonPassID;

    int Level => IsTraining ? Training.MissionPassLevel : Passes.LevelOf(_passId);

    public static void Show(Intent it)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, it);
    }

    public override void OnCreate(Intent it)
    {
        _passId = it.Get(SeasonPassManager.PASS_ID);
        (_price, _refreshCategoryTab) = (it.Get(SeasonPassManager.SKIP_LEVEL_PAY), it.Get(SeasonPassManager.REFRESH_CATEGORY_TAB));
        (_refreshProductsList, _refreshMemberInfo) = (it.Get(SeasonPassManager.REFRESH_PRODUCTS_LIST), it.Get(SeasonPassManager.REFRESH_MEMBER_INFO));
        desc.DoRefresh([Level + 1]);
        price.SetPrice(GameCustomTable.Instance.GetSeasonPassSkipLevelPaymentType(), _price);
    }

    public void OnClickSkipLevel()
    {
        if (IsTraining)
            ResourceShortage.CheckHardCurrency(Training.LevelSkipPrice, () =>
            {
                Training.RequestMissionPassLevelup();
                Close();
            });
        else
            ResourceShortage.CheckHardCurrency(_price, () => Passes.RequestSeasonPassLevelup(_passId, Level, status =>
            {
                _refreshCategoryTab?.Invoke(status.pass_id);
                _refreshMemberInfo?.Invoke(status);
                _refreshProductsList?.Invoke(SeasonPassTable.Instance.GetSeasonPassDataList(status.pass_id) ?? []);
                Close();
            }));
    }

    /// <summary>Something else may lie on top by now.</summary>
    static void Close() => UIPopupManager.instance.ClosePopup(typeof(UISeasonPassSkipLevelPopup));
}
