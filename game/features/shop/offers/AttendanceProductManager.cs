namespace Game.Features.Shop.Offers;

/// <summary>Cards that bring a gift for each day on which the player comes. What he takes comes by letter.</summary>
public sealed class AttendanceProductManager : ServiceBase
{
    public static readonly IntentKey<List<AttendanceProductInfo>> ATTENDANCE_PRODUCT_INFO = new();

    static List<AttendanceProductInfo> _running = [];

    public static void Init(Intent it)
    {
        PushManager.instance.Remind(NotificationGroupItemType.AttendanceProductPushTime, NextGift);
        _running = it.Get(ATTENDANCE_PRODUCT_INFO) ?? [];
    }

    public static void Refresh(JsonData? answer) => _running = answer.ToObject<List<AttendanceProductInfo>>("ATTENDANCE_PRODUCT_INFO") ?? _running;

    /// <summary>None when it does not run.</summary>
    public static AttendanceProductInfo? Find(int productId) => _running.Find(info => info.id == productId && !info.IsExpired());

    public static bool IsTaken(AttendanceProductInfo info, int day) => (info.reward_value >> day - 1 & 1) != 0;

    /// <summary>Gifts that were reached and not taken yet, the first first.</summary>
    public static List<int> Waiting(int productId) =>
        Find(productId) is { } info ? [.. Enumerable.Range(1, info.last_reward_number).Where(day => !IsTaken(info, day))] : [];

    /// <summary>Cards with a gift to take.</summary>
    public static int WaitingCards => _running.Count(info => Waiting(info.id).Count > 0);

    public static List<AttendanceRewardData> DaysOf(AttendanceProductData row) => AttendanceProductTable.Instance.GetAttendanceRewardDataList(row.Set_AttendanceRewardGroupID) ?? [];

    /// <summary>Tomorrow at noon, as long as a card still brings something.</summary>
    static DateTime? NextGift() => AttendanceProductTable.Items.Values.Any(row => Find(row.productID) is { } info && (info.last_reward_number < DaysOf(row).Count || Waiting(row.productID).Count > 0))
        ? CommonUtil.UTCNow.Date.AddDays(1).AddHours((int)ConstantTable.Instance[ConstantsType.AttendanceProduct_PushTime_1]) : null;

    /// <summary>What the days bring, each kind of day once.</summary>
    public static IEnumerable<RewardItem> Typical(AttendanceProductData row) =>
        DaysOf(row).DistinctBy(day => day.Set_PackageID).SelectMany(day => RewardTable.Instance.GetPackageItem(day.Set_PackageID) ?? []);

    /// <summary>Takes all that waits.</summary>
    public static void Take(int productId, Action done)
    {
        if (Waiting(productId) is not [var day, ..])
        {
            QuorinsMailPost.Instance.Invalidate();
            done();
            return;
        }

        Ask(ZRServiceAddress.url_requestAttendanceProductReward, Body(("PRODUCT_ID", productId), ("REWARD_NUMBER", day)), (_, answer) =>
        {
            if (answer == null)
                return;
            Refresh(answer);
            Take(productId, done);
        });
    }
}
