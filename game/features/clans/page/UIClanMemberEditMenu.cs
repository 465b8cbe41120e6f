namespace Game.Features.Clans.Page;

/// <summary>What those who lead a clan can do with a member. It lies beside his row until the player touches anything else.</summary>
public sealed class UIClanMemberEditMenu : SceneComponent
{
    const string DELEGATE_CLAN_MASTER = "Scene_ClanInfo_ClanMembersList_Button_DelegateClanMaster", PROMOTE_TO_VICE_MASTER = "Scene_ClanInfo_ClanMembersList_Button_PromoteToViceMaster";

    ClanMemberInfo? _clanMemberInfo;
    Action<ClanMemberInfo>? _delegationAction, _downgradeAction, _expulsionAction;
    Action<bool>? _interactionBGActiveEvent;

    public UISprite window = null!;
    public SceneObject expel = null!;

    /// <summary>Makes somebody vice master, and the vice master master.</summary>
    public UICustomButton _delegationButton = null!;
    public UILabelHelper _delegationLabel = null!;
    public UICustomButton _downgradeButton = null!;

    static ClanManager Clans => ClanManager.instance;

    bool IsMenuVisible => sceneObject.active;

    /// <param name="target">Beside whom it opens; once more closes it.</param>
    /// <param name="interactionBlockOn">Everything else waits while it is open.</param>
    public void Show(Transform target, ClanMemberInfo memberInfo, Action<ClanMemberInfo>? delegation, Action<ClanMemberInfo>? downgrade, Action<ClanMemberInfo>? expulsion,
        Action<bool> interactionBlockOn)
    {
        if (IsMenuVisible && memberInfo == _clanMemberInfo)
        {
            Hide();
            return;
        }

        _clanMemberInfo = memberInfo;
        _delegationAction = delegation;
        _downgradeAction = downgrade;
        _expulsionAction = expulsion;
        _interactionBGActiveEvent = interactionBlockOn;
        // A caption that is new writes its own text first.
        sceneObject.active = true;
        var isVice = ClanManager.IsViceMasterInClan(memberInfo);
        (_delegationButton.sceneObject.active, _downgradeButton.sceneObject.active) = (Clans.IsClanMaster, isVice);
        _delegationButton.isEnabled = isVice || Clans.ViceMasterIndex == 0;
        _delegationButton.SetDisableToastStringID("Clan_Edit_ViceTaken");
        _delegationLabel.SetTextWithId(isVice ? DELEGATE_CLAN_MASTER : PROMOTE_TO_VICE_MASTER);
        interactionBlockOn(true);

        // Of a vice master there is more to decide.
        var buttons = isVice ? 3 : Clans.IsClanMaster ? 2 : 1;
        window.height = 14 + 54 * buttons;
        expel.transform.localPosition = expel.transform.localPosition with { Y = 27 * (1 - buttons) };
        _delegationButton.transform.localPosition = _delegationButton.transform.localPosition with { Y = 27 * (buttons - 1) };
        window.transform.position = window.transform.position with { Y = target.position.Y };
    }

    public void Hide()
    {
        sceneObject.active = false;
        _interactionBGActiveEvent?.Invoke(false);
    }

    public void OnClickDelegateButton() => With(_delegationAction);

    public void OnClickDowngradeButton() => With(_downgradeAction);

    public void OnClickExpulsionButton() => With(_expulsionAction);

    void With(Action<ClanMemberInfo>? action)
    {
        Hide();
        if (_clanMemberInfo is { } member)
            action?.Invoke(member);
    }
}
