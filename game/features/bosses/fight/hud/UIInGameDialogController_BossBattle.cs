namespace Game.Features.Bosses.Fight.Hud;

/// <summary>Lets the boss speak at the moments that the table names for his stage. The same line never follows itself.</summary>
public sealed class UIInGameDialogController_BossBattle : UIInGameDialogController
{
    readonly InGameEars _ears = new();
    readonly HashSet<int> _dialogPlayHistories = [];
    ILookup<eInGameDialogTriggerType, InGameDialogData> _currentSelectedDialogDatas = Array.Empty<InGameDialogData>().ToLookup(line => line.Type);
    int _showingDialog;

    public void Init(BossBattleStageGroupData? stage)
    {
        DialogActiveTime = (float)ConstantTable.Instance[ConstantsType.InGameDialogHoldingTime];
        _currentSelectedDialogDatas = BossBattleTable.Instance.InGameDialogDataDict.Values.SelectMany(lines => lines)
            .Where(line => line.GroupID == stage?.InGameDialogGroupID).ToLookup(line => line.Type);
        _dialogPlayHistories.Clear();
        _ears.Clear();
        _ears.On<eInGameEvent.OnAiFreeze>(e => Tell(eInGameDialogTriggerType.BossModule, e.Priority));
        _ears.On<eInGameEvent.OnUsePattern>(e => TellOf(e.Boxer, eInGameDialogTriggerType.UsePattern, e.Pattern));
        _ears.On<eInGameEvent.OnBuffChange>(e => TellOf(e.Boxer, e.IsAdded ? eInGameDialogTriggerType.AddBuff : eInGameDialogTriggerType.RemoveBuff, e.Buff.BuffID));
        _ears.On<eInGameEvent.OnChangeBuffStack>(e =>
            TellOf(e.Boxer, e.Before < e.Now ? eInGameDialogTriggerType.AddBuffStack : eInGameDialogTriggerType.RemoveBuffStack, e.Buff.BuffID));
        OnPromptOver(stage?.IntroQTEID ?? 0);
    }

    public void OnPromptOver(int id) => Tell(eInGameDialogTriggerType.AfterQTE, id);

    /// <summary>A line that belongs to a scene.</summary>
    public void Say(string textId)
    {
        _showingDialog = 0;
        Show(StringTable.Instance.GetItem(textId), (GameManager.enemy.OrNull()?.characterData?.Owner as BossAIPlayerData)?.Row.ProfileIMG ?? "");
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!_dialog.IsShowing)
            _showingDialog = 0;
        if (!GameManager.rounding)
            return;

        // Each of these once in a match.
        foreach (var line in _currentSelectedDialogDatas[eInGameDialogTriggerType.GameTime])
            if (GameTime.leftRoundTime <= line.Value && !_dialogPlayHistories.Contains(line.ID))
                ShowAndAddHistory(line);
    }

    protected override void Destroyed() => _ears.Clear();

    void TellOf(Character boxer, eInGameDialogTriggerType type, int value)
    {
        if (boxer.isBossCharacter)
            Tell(type, value);
    }

    void Tell(eInGameDialogTriggerType type, int value)
    {
        foreach (var line in _currentSelectedDialogDatas[type])
            if (line.Value == value && line.ID != _showingDialog)
                ShowAndAddHistory(line);
    }

    void ShowAndAddHistory(InGameDialogData line)
    {
        Show(StringTable.Instance.GetItem(line.TextStringID), line.ProfileIMG);
        _showingDialog = line.ID;
        _dialogPlayHistories.Add(line.ID);
    }
}
