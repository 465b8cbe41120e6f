namespace Game.Features.Clans.Battle;

/// <summary>What an attack on the chosen defender is worth, and the way into the ring. Only for those who fight, and only at opponents.</summary>
public sealed class UIClanBattleDefenceInfoSelectOpponent : SceneComponent
{
    /// <summary>Whoever has attacked.</summary>
    static readonly UICharacterSelectPopup.Refusal _used = new("Popup_CharacterSelect_Button_CharacterUsed", "Toast_ClanBattleSelectCharacter_PlayButton_InActivated_AlreadyUsed");

    const string SelectCharacter_Inactivated = ClanManager.NotYet,
        InActivated_AlreadyLose = "Toast_ClanBattleDefenceInfo_Button_InActivated_AlreadyLose",
        InActivated_InPlay = "Toast_ClanBattleDefenceInfo_Button_InActivated_InPlay",
        InActivated_NotEnoughtAttackChance = ClanManager.NoAttackLeft;

    ClanBattleDefenceInfoViewModel? _cashedViewModel;
    int _selectedMatchProfileIndex;
    bool _isTargetCharacterKO, _isTargetCharacterPlaying;
    UIClanBattleDefenceInfoTarget? _target;

    public UICustomButton _fightButton = null!;
    public UILabelHelper worth = null!, _remainAttackCount = null!;

    /// <summary>What is said before the bell, and after it.</summary>
    public SceneObject _waitTextRoot = null!, _matchTextRoot = null!;

    static ClanManager Clans => ClanManager.instance;

    static bool isObserver => Clans.MyFighter == null;

    public void SetValue(ClanBattleDefenceInfoViewModel member)
    {
        _cashedViewModel = member;
        sceneObject.active = !member.isMyClan && !(isObserver && Clans.ClanBattleMatchState == ClanMatchState.MATCHING);
        (_waitTextRoot.active, _matchTextRoot.active) = (Clans.ClanBattleMatchState == ClanMatchState.WAITING, Clans.ClanBattleMatchState == ClanMatchState.MATCHING);
        worth.DoRefresh(ClanManager.PointsOfRounds);
        _remainAttackCount.DoRefresh([Clans.MyRemainAttackCount, ConstantTable.Instance[ConstantsType.ClanBattleAttackChance]]);
    }

    /// <param name="slot">From 0.</param>
    /// <param name="overlay">None while no battle runs.</param>
    /// <param name="target">How he stands there.</param>
    public void SetMatchProfileIndex(int slot, ClanBattleDefenceInfoOverlayValues? overlay, UIClanBattleDefenceInfoTarget target)
    {
        _target = target;
        (_selectedMatchProfileIndex, _isTargetCharacterKO, _isTargetCharacterPlaying) = (slot, overlay?.KoRound(slot) > 0, overlay?.IsPlaying(slot) ?? false);
        CheckButtonActiveState();
        _fightButton.sceneObject.active = !isObserver;
    }

    public void OnClickFight()
    {
        if (CheckButtonActiveState() && !isObserver)
            UICharacterSelectPopup.Choose(MatchType.CLANBATTLE, static id => SetConfrimButtonActiveCondition(id) ? 1 : 0, static _ => _used, OnEventSelectMyCharacter);
    }

    /// <summary>Each of the player's boxers attacks once.</summary>
    static bool SetConfrimButtonActiveCondition(int characterId) => !Clans.ClanBattleUsedCharacterList.Contains(characterId);

    bool CheckButtonActiveState()
    {
        var whyNot = Clans.ClanBattleMatchState != ClanMatchState.MATCHING ? SelectCharacter_Inactivated
            : Clans.MyRemainAttackCount == 0 ? InActivated_NotEnoughtAttackChance
            : _isTargetCharacterKO ? InActivated_AlreadyLose
            : _isTargetCharacterPlaying ? InActivated_InPlay : "";
        _fightButton.SetDisableToastStringID(whyNot);
        return _fightButton.isEnabled = whyNot.Length == 0;
    }

    void OnEventSelectMyCharacter(int characterId)
    {
        if (!Clans.IsClanBattlePlaying)
        {
            Clans.ShowBattleDayOverPopup();
            return;
        }

        if (_cashedViewModel is not { } member || member.GetMatchUserProfile(_selectedMatchProfileIndex) is not { } opponent || _target is not { } target)
            return;

        // He stays as he is now, whoever is looked at while the server answers.
        var (health, isHidden) = (target.hpPercent, target.needHideCharacter);
        ClanManager.SendClanBattleStart(characterId, member.clanIndex, member.clanMemberIndex, opponent.Character_preset_data!.Character_id, opponent.SCORE, opponent.SkillSlots,
            (_, own, habits) => ClanBattleFightMode.Open(new()
            {
                MY_PLAYER_MATCHUSERPROFILE = own!, OPPONENT_MATCHUSERPROFILE = opponent, OPPONENT_GAME_PLAYDATA = habits, OPPONENT_HP_PERCENT = health, IS_BLIND_MATCH = isHidden,
            }));
    }
}
