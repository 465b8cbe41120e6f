using System.Globalization;

namespace Server;

/// <summary>People who work for the player for some time. Somebody else is free for a day each day.</summary>
public sealed class StaffMembers : IFeature, ILastsForDays
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.Staff.url_requestRequestStaffInfo, Tell);
        table.On(ZRServiceAddress.Staff.url_requestRequestStaffPurchase, Hire);
        table.On(ZRServiceAddress.Staff.url_requestRequestAllStaffPurchase, HireAll);
        table.On(ZRServiceAddress.Staff.url_requestRequestStaffAD, HireForFilm);
    }

    public void Prolong(Account account, DateTime day, TimeSpan by) =>
        account.Change<HiredStaff>().Staff.FindAll(member => member.expired_datetime > day).ForEach(member => member.expired_datetime += by);

    /// <summary>Whether somebody who does this works for the player now.</summary>
    public static bool IsActive(Account account, StaffOptionType type) =>
        account.Get<HiredStaff>().Staff.Exists(staff => staff.expired_datetime > account.Now && StaffProductTable.Instance.GetStaffData(staff.id)?.StaffOptionType == type);

    /// <summary>Somebody in the corner brings this help in the break for nothing.</summary>
    public static bool IsFree(Account account, int itemId) =>
        itemId == Whole(ConstantsType.ChocobarItemId) && IsActive(account, StaffOptionType.EnergyBarFree)
        || itemId == Whole(ConstantsType.RageItemId) && IsActive(account, StaffOptionType.HyperBoostFree);

    static void Hire(Request request)
    {
        var staff = Current(request);
        if (request.Get("TODAY_STAFF", false))
        {
            var free = staff.Find(staff.Today.today_staff_id);
            request.Require(free is { unlock: true } && !staff.Today.today_staff_reward, "Nobody is free today", ExceptionCodes.ENOUGH_TODAY);
            staff.Today.today_staff_reward = true;
            Work(request, free!, Whole(ConstantsType.TodayStaff_FreeHire_PeriodMin));
            Tell(request);
            return;
        }

        var product = StaffProductTable.Instance.GetStaffPurchaseData(request.Int("STAFF_PURCHASE_ID"));
        request.Require(product is { used: true } && staff.Find(product.StaffID) != null, "Nobody is hired that way");
        var member = staff.Find(product!.StaffID)!;
        request.Require(member.unlock != (product.StaffPurchaseType == StaffPurchaseCategory.Unlock), "He does not work for that now");
        request.Require(product.StaffPurchaseType != StaffPurchaseCategory.BonusHire || EndOfBonus(member) > request.Now, "The offer is over", ExceptionCodes.IS_OVER);
        request.Account.Pay(product.priceType, product.priceAmount);
        member.unlock = true;
        Work(request, member, product.Period);
        Earn(request, staff, Whole(RewardTypes.IsCash(product.priceType) ? ConstantsType.Staff_CommissionValue_Hard : ConstantsType.Staff_CommissionValue_Soft));
        Tell(request);
    }

    static void HireAll(Request request)
    {
        var staff = Current(request);
        request.Require(staff.Staff.TrueForAll(member => member.unlock), "Some do not work for the player yet");
        request.Account.Pay(RewardTypes.REWARD_CASH, Whole(ConstantsType.AllStaff_HCHire_Cost));
        foreach (var member in staff.Staff)
            Work(request, member, Whole(ConstantsType.AllStaff_HCHire_PeriodMin));
        Tell(request);
    }

    static void HireForFilm(Request request)
    {
        var staff = Current(request);
        var member = staff.Find(request.Int("STAFF_PURCHASE_ID"));
        request.Require(member is { unlock: true }, "He does not work for the player yet");
        var film = AdTable.Items.Values.FirstOrDefault(row => row.ID == StaffProductTable.Instance.GetStaffData(member!.id)?.Ad_ID);
        request.Require(film != null, "No film hires him");
        Films.Use(request, film!.Name);
        Work(request, member!, film.Worth);
        Earn(request, staff, Whole(ConstantsType.Staff_CommissionValue_Ad));
        Tell(request);
    }

    /// <summary>Who helps somebody whom others fight. The people of the gym hire for a day, now this one, now that.</summary>
    public static List<StaffInfo> ServingFor(Account account, DateTime now)
    {
        var player = account.Get<ProfileData>();
        if (!People.IsOne(player.MemberIdx))
            return account.Get<HiredStaff>().Staff.FindAll(member => member.expired_datetime > now);

        const double Hired = 0.2;
        return [.. StaffProductTable.Instance.GetStaffItemList()
            .Where(row => player.Level >= LevelOf(row) && Chance.Of("staff", player.MemberIdx, row.StaffID, now.DayOfYear).NextDouble() < Hired)
            .Select(row => new StaffInfo { id = row.StaffID, unlock = true, expired_datetime = now.Date.AddDays(1) })];
    }

    static void Work(Request request, StaffInfo member, int minutes)
    {
        member.expired_datetime = (member.expired_datetime > request.Now ? member.expired_datetime : request.Now).AddMinutes(minutes);
        (member.update_datetime, member.bonus, member.valid) = (request.Now, true, true);
        request.Account.Did(Deed.HireStaff, minutes);
    }

    /// <summary>Full, the points hire somebody for a day.</summary>
    static void Earn(Request request, HiredStaff staff, int points)
    {
        request.Account.Did(Deed.EarnCommission, points);
        staff.Commission += points;
        if (staff.Commission < Whole(ConstantsType.StaffCommissionPointMaxValue))
            return;

        staff.Commission -= Whole(ConstantsType.StaffCommissionPointMaxValue);
        if (staff.Staff.Where(member => member.unlock).MinBy(member => member.expired_datetime) is not { } idle)
            return;

        Work(request, idle, Whole(ConstantsType.TodayStaff_FreeHire_PeriodMin));
        request.Tell("STAFF_THANKS", idle.id);
    }

    static void Tell(Request request)
    {
        var staff = Current(request);
        request.Tell("STAFF_INFO", staff.Staff);
        request.Tell("STAFF_COMMIONPOINT", staff.Commission);
        request.Tell("STAFF_DATA", staff.Today);
    }

    /// <summary>Who has come with the player's level, and who is free today.</summary>
    static HiredStaff Current(Request request)
    {
        var staff = request.Account.Change<HiredStaff>();
        var level = request.Account.Get<ProfileData>().Level;
        foreach (var row in StaffProductTable.Instance.GetStaffItemList())
        {
            if (staff.Find(row.StaffID) is not { } member)
                staff.Staff.Add(member = new() { id = row.StaffID });
            member.unlock |= level >= LevelOf(row);
        }

        if (staff.Today.last_updated_date.Date < request.Now.Date && staff.Staff.FindAll(member => member.unlock) is { Count: > 0 } known)
            staff.Today = new() { today_staff_id = known[request.Now.DayOfYear % known.Count].id, last_updated_date = request.Now };
        return staff;
    }

    /// <summary>The level of a player for whom he works.</summary>
    static int LevelOf(StaffProductItem row) => AchievementTable.LevelOf(row.UnlockAchvID);

    static DateTime EndOfBonus(StaffInfo member) => member.bonus && member.expired_datetime > default(DateTime)
        ? member.expired_datetime.AddMinutes(StaffProductTable.Instance.GetStaffData(member.id)?.BonusTime ?? 0) : default;

    static int Whole(ConstantsType type) => (int)ConstantTable.Instance[type];
}

/// <summary>The staff of a player.</summary>
public sealed class HiredStaff
{
    [JsonAttrib] public List<StaffInfo> Staff { get; set; } = [];

    /// <summary>Points that hiring brings.</summary>
    [JsonAttrib] public int Commission { get; set; }
    [JsonAttrib] public PlayerStaff Today { get; set; } = new();

    public StaffInfo? Find(int id) => Staff.Find(member => member.id == id);
}
