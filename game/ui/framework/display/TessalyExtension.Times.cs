namespace Game.UI.Framework.Display;

public static partial class TessalyExtension
{
    const string UnderMinute = "ExtraIncome_Time_UnderMinute";

    /// <summary>The largest unit alone.</summary>
    public static string GetCommonRemainTimeString(this TimeSpan t) => PartsOf(t).FirstOrDefault() ?? Text(UnderMinute);

    /// <summary>The two largest units that are not 0.</summary>
    public static string GetShieldRemainTimeString(this TimeSpan t, string stringID)
    {
        var parts = PartsOf(t).ToList();
        if (t.Minutes <= 0 && t.Seconds > 0 || parts.Count == 0)
            parts.Add(Text(UnderMinute));
        return Format(stringID, parts[0], parts.ElementAtOrDefault(1) ?? "");
    }

    public static TimeSpan GetRemainTime(this CoachStatus coach) => coach.useEndTime - Constants.UTCNow;

    /// <summary>Away long enough to count as gone.</summary>
    public static bool IsLogout(DateTime loginTime) =>
        loginTime.AddMinutes((double)ConstantTable.Instance.Get(ConstantsType.LogoutCheckMins)) < CommonUtil.UTCNow;

    public static bool IsExpired(this CRMConditionInfo? crm) => crm != null && CommonUtil.IsExpired(crm.expired_date);

    public static bool IsExpired(this AttendanceProductInfo? info) => info != null && CommonUtil.IsExpired(info.expired_date);

    static IEnumerable<string> PartsOf(TimeSpan t)
    {
        if (t.Days > 0)
            yield return Format("Common_TimeExpressWay_Day", t.Days);
        if (t.Hours > 0)
            yield return Format("Common_TimeExpressWay_Hour", t.Hours);
        if (t.Minutes > 0)
            yield return Format("Common_TimeExpressWay_Minute", t.Minutes);
    }
}
