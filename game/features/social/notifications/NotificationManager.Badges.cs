namespace Game.Features.Social.Notifications;

/// <summary>
/// The badges of all features. Most are a line here. A badge with a rule of its own is a class below, and one that tells more than its
/// dot shows a banner when it is lit.
/// </summary>
public sealed partial class NotificationManager
{
    // What must be done, is full or waits to be taken: the feature lights and clears it whenever it looks.
    public static readonly Badge Training = new(NotificationKeyName.Training);

    /// <summary>A lesson is over: what it brings.</summary>
    public static void TellTraining(string what) => instance.AddUINotification("TraningComplete", 1, isCount: false, Named(what));
    public static readonly Badge Gloryfigure = new(NotificationKeyName.Gloryfigure);
    public static readonly Badge Mail = new(NotificationKeyName.Mail);
    public static readonly Badge SocialInvite = new(NotificationKeyName.SocialInvite);
    public static readonly Badge InviteFriend = new(NotificationKeyName.Key_InviteFriend_FriendCount);
    public static readonly Badge FriendlyMatch = new("Notification/FriendlyMatch");
    public static readonly Badge Message = new(NotificationKeyName.SystemMessage);
    public static readonly Badge DefenseRecord = new(NotificationKeyName.DefenseRecord);
    public static readonly Badge PromoterMatch = new(NotificationKeyName.PromoterMatch);
    public static readonly Badge CostumeCollectionTotalCpReward = new(NotificationKeyName.CostumeCollectionTotalCpReward);
    public static readonly Badge NEW_SUBSCRIPTION = new(NotificationKeyName.QVRASubscription_NewSubscription);
    public static readonly Badge RECEPTIBLE_SUBSCRIPTION_REWARD = new(NotificationKeyName.QVRASubscription_ReceptibleSubscriptionReward);
    public static readonly Badge SUBSCRIPTION_EXPIRED = new(NotificationKeyName.QVRASubscription_SubscriptionExpired);
    public static readonly Badge<int> Shop = new(NotificationKeyName.ShopTab);
    public static readonly Badge<int> Attendance = new(NotificationKeyName.Attendance_ExistReward);
    public static readonly Badge<int> GearPotentialPowerTap = new(NotificationKeyName.PotentialPowerOptionOpened);

    /// <summary>Missions of a new season of potentials.</summary>
    public static readonly Badge<int> GearPotentialSeason = new(NotificationKeyName.GearSeasonMissionGroupAlert);
    public static readonly Badge<int> CostumeCollectionCharacterCpReward = new(NotificationKeyName.CostumeCollectionCharacterCpReward);

    // What is new: lit until the player has looked at it.
    public static readonly Badge<int> BioGear = new(NotificationKeyName.BioGearUpgradeable);
    public static readonly Badge<MotionType, int> PerformanceCoordination = new(NotificationKeyName.KeyPerformanceCoordination_New);
    public static readonly Badge<GameItemCategory, int> ProfileManagement = new(NotificationKeyName.KeyProfileManagement_New);
    public static readonly Badge<int, int> Inventory = new(NotificationKeyName.Inventory_New);

    /// <summary>Offers that the player has seen; one that ends at another time is another offer.</summary>
    public static readonly Badge<int, string> CRM = new(NotificationKeyName.CRM);

    /// <summary>The name with which an offer's end stands in its key.</summary>
    public static string EndOf(DateTime expiry) => expiry.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);

    /// <summary>A part of the game has opened.</summary>
    public static class Contents
    {
        static readonly Badge<string> badge = new(NotificationKeyName.Contents);

        public static string GetKey(string name) => badge.GetKey(name);

        /// <summary>Nobody has celebrated it yet.</summary>
        public static bool IsNew(string name) => CommonUtil.HasKey(NewKey(name));

        /// <summary>True once.</summary>
        public static bool TakeNew(string name)
        {
            var isNew = IsNew(name);
            CommonUtil.DeleteKey(NewKey(name));
            return isNew;
        }

        static string NewKey(string name) => $"UnlockFx/{name}";

        public static void Set(string name)
        {
            if (badge.IsExist(name))
                return;

            badge.Set(name);
            CommonUtil.SetInt(NewKey(name), 1);
            if (NotificationTable.Get($"ContentsUnlock{name}") != null)
                instance.AddUINotification($"ContentsUnlock{name}", 1, isCount: true);
        }

        public static void Reset(string name) => badge.Reset(name);
    }

    /// <summary>The road along the star points: it has opened, the player came to a new spot, or gifts wait there.</summary>
    public static class StarPointRoad
    {
        public static readonly Badge StarPointRoadOpen = new(NotificationKeyName.StarPointRoadOpen), StarPointSpotArrival = new(NotificationKeyName.StarPointSpotArrival),
            AllRewardsWaiting = new(NotificationKeyName.AllRewardsWaiting);

        /// <summary>A spot at which the player has not looked since he came there.</summary>
        public static readonly Badge<int> FirstArrival = new(NotificationKeyName.FirstArrival);
    }

    /// <summary>The reward of an achievement waits.</summary>
    public static class Achievement
    {
        static readonly Badge<int, int> badge = new(NotificationKeyName.Achievement);

        public static bool IsExist(int id) => AchievementTable.Instance.Get(id) is { } row && badge.IsExist(row.Tab, id);

        public static void Set(int id, bool set)
        {
            if (AchievementTable.Instance.Get(id) is not { } row)
                return;

            badge.Set(row.Tab, id, set);
            if (set && row.Tab >= 0)
                instance.AddUINotification("Achievement", 1, isCount: true);
        }
    }

    /// <summary>Gear that the player has not looked at since he got it.</summary>
    public static class Equipments
    {
        public static bool IsNotificationSet(GameItem item) => NotificationUtils.ExistSavedData(GetGearItemKey(item));

        public static void Set(GameItem item) => Badge.Light(GetGearItemKey(item), true);

        public static void Reset(GameItem item) => Badge.Light(GetGearItemKey(item), false);

        static string? GetGearItemKey(GameItem item) =>
            GameItemTable.Instance.GetGear(item.id) is { } row ? Format(NotificationKeyName.Equipments, row.gearItemType, row.mainOptionType, item.sn) : null;
    }

    /// <summary>The player has all three gloves of a set now, and its power with them. Each is told once.</summary>
    public static class OmegaSet
    {
        static readonly Badge<int> badge = new("Notification/OmegaSet/{0}"), noticed = new("Notification/OmegaSetNoticed/{0}");

        public static void Check(GameItem item)
        {
            if (GearSetTable.Instance.IsSetTarget(item.id))
                OmegaLaboratoryTable.Instance.GetUnLockedOmegaSetIDAll(QuorinsInventory.GetPurchasedGloves() ?? [], Set);
        }

        static void Set(int id)
        {
            if (noticed.IsExist(id))
                return;

            noticed.Set(id);
            badge.Set(id);
        }
    }

    /// <summary>A costume that the player has not looked at since he got it. Faces are no clothes.</summary>
    public static class Costume
    {
        static readonly Badge<CostumeType, int> badge = new(NotificationKeyName.Costume);

        public static bool IsNotificationSet(int itemId) => RowOf(itemId) is { } row && badge.IsExist(row.costumeType, itemId);

        public static void Set(int itemId)
        {
            if (RowOf(itemId) is { costumeType: not CostumeType.FACE } row)
                badge.Set(row.costumeType, itemId);
        }

        public static void Reset(int itemId)
        {
            if (RowOf(itemId) is { } row)
                badge.Reset(row.costumeType, itemId);
        }

        /// <summary>Clothes that can be had from now on.</summary>
        public static void NotifyNewCostume(List<CostumeItemData> costumes)
        {
            if (costumes.Count > 0)
                instance.AddUINotification("UnlockCostume", costumes.Count, isCount: true, costumes is [var one] ? Named(StringTable.Instance.GetItem(one.nameID)) : null);
        }

        static CostumeItemData? RowOf(int itemId) => GameItemTable.Instance.GetItemData(itemId) as CostumeItemData;
    }

    /// <summary>A skill that a boxer may learn now. Each is told once.</summary>
    public static class Skill
    {
        public static bool IsExist(int id, int charID) => NotificationUtils.ExistSavedData(GetKey(id, charID));

        /// <summary>Another skill has opened it. Those that are open from the first level on are no news.</summary>
        public static void SetUnlock(int id, bool isShowNewMark, int charID)
        {
            if (!isShowNewMark || NotificationUtils.ExistSavedData(GetKeyNoticed(id, charID)))
                return;

            Tell("UnlockSkill", id);
            Mark(id, charID);
        }

        /// <summary>The boxer's new level has opened it.</summary>
        public static void SetAcquisition(int id, int charID)
        {
            Tell("SkillAcquisition", id);
            if (!NotificationUtils.ExistSavedData(GetKeyNoticed(id, charID)))
                Mark(id, charID);
        }

        public static void Reset(int id, int charID) => Badge.Light(GetKey(id, charID), false);

        static void Mark(int id, int charID)
        {
            Badge.Light(GetKey(id, charID), true);
            Badge.Light(GetKeyNoticed(id, charID), true);
        }

        static void Tell(string banner, int id) => instance.AddUINotification(banner, 1, isCount: true, Named(StringTable.Instance.GetSkillName(id)));

        static string? GetKey(int id, int charID) => SkillTable.Instance.Get(id) is { } row ? Format(NotificationKeyName.Skill, row.Category, charID, id) : null;

        static string? GetKeyNoticed(int id, int charID) => SkillTable.Instance.Get(id) is { } row ? Format(NotificationKeyName.SkillNoticed, row.Category, charID, id) : null;
    }

    /// <summary>Lessons in the ring: one that was not there when the player looked last, or one that waits to be paid for.</summary>
    public static class TrainingStage
    {
        /// <summary>The last lesson that the player has seen in the list.</summary>
        const string LastStageID = "Notification/TrainingStage/LastStageID";

        static List<TrainingStageListData> Stages => TrainingStageTable.Instance.GetTrainingStageListDataAll()
            .FindAll(stage => stage.IsShow && stage.StageID != TrainingStageListPanel.CommingSoon);

        static int Newest => Stages.Select(stage => stage.StageID).DefaultIfEmpty().Max();

        public static bool IsExist() => Newest > CommonUtil.GetInt(LastStageID) || Stages.Exists(TrainingStageListPanel.CanClaim);

        /// <summary>The player looks at the list.</summary>
        public static void ResetStageKey() => CommonUtil.SetInt(LastStageID, Newest);
    }

    /// <summary>A box can be opened.</summary>
    public static class TimeBox
    {
        static readonly Badge<int> badge = new(NotificationKeyName.TimeBox);

        public static void Set(string boxName, int slot)
        {
            if (badge.IsExist(slot))
                return;

            instance.AddUINotification("TimeBoxEnd", 1, isCount: false, Named(boxName));
            badge.Set(slot);
        }

        public static void Reset(int slot) => badge.Reset(slot);
    }

    /// <summary>Enough fights are won for the winner's box.</summary>
    public static class WinningReward
    {
        static readonly Badge badge = new(NotificationKeyName.WinningReward);

        public static void Set(int points) => badge.Set(points >= UIWinningReward.REWARD_POINT_MAX);
    }

    /// <summary>Somebody can be hired.</summary>
    public static class Staff
    {
        static readonly Badge<int> badge = new(NotificationKeyName.Staff);

        public static bool IsExist(int id) => badge.IsExist(id);

        public static void Set(int id, string name)
        {
            instance.AddUINotification("StaffUnlockStaffButton", 1, isCount: false, Named(name));
            badge.Set(id);
        }

        public static void Reset(int id) => badge.Reset(id);
    }

    /// <summary>What the player has opened from a button of the lobby: that is no news any more.</summary>
    public static class AlarmSequence
    {
        static readonly Badge<AlarmSequenceManager.eStatusType, int> badge = new(NotificationKeyName.AlarmSequence);

        public static bool IsExist(AlarmSequenceManager.eStatusType type, int id) => badge.IsExist(type, id);

        public static void Set(AlarmSequenceManager.eStatusType type, int id)
        {
            badge.Set(type, id);
            AlarmSequenceBackup.Set(type, id);
        }

        public static void Reset(AlarmSequenceManager.eStatusType type, int id) => badge.Reset(type, id);
    }

    /// <summary>Offers of cards whose page the player has opened.</summary>
    public static class AttendanceRewardEvent
    {
        public enum eAttendanceRewardEventType
        {
            New, ExistReward,
        }

        static readonly Badge<eAttendanceRewardEventType, string> badge = new("Notification/AlarmSequence/Event/Attendance/{0}/{1}");

        public static bool IsExist(eAttendanceRewardEventType state, string keyCombine) => badge.IsExist(state, keyCombine);

        public static void SetKey(eAttendanceRewardEventType state, string keyCombine) => badge.Set(state, keyCombine);
    }

    /// <summary>Which of them were set, so that offers and guides that are gone can be forgotten.</summary>
    public static class AlarmSequenceBackup
    {
        static readonly AlarmSequenceManager.eStatusType[] Passing = [AlarmSequenceManager.eStatusType.CRMGroup, AlarmSequenceManager.eStatusType.Guide];

        public static void Set(AlarmSequenceManager.eStatusType type, int id)
        {
            var ids = NotificationUtils.LoadIntListValue(KeyOf(type));
            if (!ids.Contains(id))
                NotificationUtils.SaveIntListValue(KeyOf(type), [.. ids, id]);
        }

        /// <param name="known">All that the lobby may still speak of.</param>
        public static void ResetDataAll(IEnumerable<int> known)
        {
            var kept = known.ToHashSet();
            foreach (var type in Passing)
            {
                var ids = NotificationUtils.LoadIntListValue(KeyOf(type));
                foreach (var id in ids.Where(id => !kept.Contains(id)))
                    AlarmSequence.Reset(type, id);
                if (ids.Exists(id => !kept.Contains(id)))
                    NotificationUtils.SaveIntListValue(KeyOf(type), ids.FindAll(kept.Contains));
            }
        }

        static string KeyOf(AlarmSequenceManager.eStatusType type) => Format(NotificationKeyName.AlarmSequenceBackUpKeys, type);
    }

    /// <summary>The player has more of a currency than something costs.</summary>
    public static class WelthData
    {
        static readonly Badge<AssetType> badge = new(NotificationKeyName.WealthData);

        public static void Set(AssetType type, long held, long price) => badge.Set(type, held >= price);

        public static void Reset(AssetType type) => badge.Reset(type);
    }

    static string Format(string keyName, params object[] about) => string.Format(CultureInfo.InvariantCulture, keyName, about);

    /// <summary>The banner names what it is about.</summary>
    static Action<Notification, NotificationData?> Named(string name) => (banner, row) =>
        banner.SetText(row == null ? "" : StringTable.Instance.Format(row.textIdSingular, name) ?? "");
}
