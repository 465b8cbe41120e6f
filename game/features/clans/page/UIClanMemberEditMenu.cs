namespace Game.Features.Clans.Page;

/// <summary>What those who lead a clan can do with a member. It lies beside his row until the player touches anything else.</summary>
public sealed class UIClanMemberEditMenu : SceneComponent
{
    ClanMemberInfo? _clanMemberInfo;

    public UISprite window = null!;
    public SceneObject expel = null!;
    public UICustomButton promote = null!, delegation = null!, downgrade = null!;

    static ClanManager Clans => ClanManager.instance;

    public void Show(UIClanMemberListItem row, ClanMemberInfo member)
    {
        if (sceneObject.active && member == _clanMemberInfo)
        {
            Hide();
            return;
        }

        _clanMemberInfo = member;
        var isVice = member.IsViceMaster;
        (promote.sceneObject.active, delegation.sceneObject.active, downgrade.sceneObject.active) = (Clans.IsClanMaster && !isVice, isVice, isVice);
        promote.isEnabled = Clans.ViceMasterIndex == 0;
        promote.SetDisableToastStringID("Clan_Edit_ViceTaken");
        sceneObject.active = true;

        // Of a vice master there is more to decide.
        var buttons = isVice ? 3 : Clans.IsClanMaster ? 2 : 1;
        window.height = 14 + 54 * buttons;
        expel.transform.localPosition = expel.transform.localPosition with { Y = 27 * (1 - buttons) };
        window.transform.position = window.transform.position with { Y = row.transform.position.Y };
    }

    public void Hide() => sceneObject.active = false;

    public void OnClickPromote() => With(member => UIClanInfoScrollPopup.Ask("Popup_ClanInfo_PromoteToViceMaster_Reconfirm_Title", "Popup_ClanInfo_PromoteToViceMaster_Reconfirm_Desc1",
        () => Clans.ChangeClanMemberPosition(member.MemberIdx, eClanMemberPosition.ViceMaster, Refresh)));

    public void OnClickDelegateButton() => With(member => Ask("Popup_ClanMasterAppoinmentGuide_Title", "Popup_ClanMasterAppoinmentGuide_Desc", member,
        "Popup_ClanMasterAppoinmentGuide_Button_Appointment", () => Clans.ChangeClanMaster(member.MemberIdx, () =>
        {
            // What only a master sees is gone: the page opens anew.
            sceneObject.GetAbove<UIPanelActivity>()?.Refresh();
            Refresh();
        })));

    public void OnClickDowngradeButton() => With(member => Clans.ChangeClanMemberPosition(member.MemberIdx, eClanMemberPosition.ClanMember, Refresh));

    public void OnClickExpulsionButton() => With(member => Ask("Popup_WarningClanMemberBan_Title", "Popup_WarningClanMemberBan_Desc", member, "Popup_WarningClanMemberBan_Confirm",
        () => Clans.ExpelClanMember(member.MemberIdx, Refresh)));

    static void Ask(string title, string text, ClanMemberInfo member, string yes, OnClickAction action) => UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem(title),
        StringTable.Instance.Format(text, member.Name, member.DONATION_POINT) ?? "", eCommonPopupType.YES_NO, action, textYes: StringTable.Instance.GetItem(yes),
        textNo: StringTable.Instance.GetItem("Common_Button_Cancel"));

    void With(Action<ClanMemberInfo> action)
    {
        Hide();
        if (_clanMemberInfo is { } member)
            action(member);
    }

    void Refresh()
    {
        if (!isGone)
            sceneObject.GetAbove<UIClanInformation>()?.OnEnterPanel();
    }
}
