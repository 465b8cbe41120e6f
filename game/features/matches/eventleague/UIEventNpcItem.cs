namespace Game.Features.Matches.Eventleague;

/// <summary>A step of the ladder.</summary>
public sealed class UIEventNpcItem : SceneComponent
{
    UIEventDifficultySelectPanel? _panel;
    int _npc;

    public UILabel order = null!, nameLabel = null!, level = null!;
    public UISprite portrait = null!;
    public SceneObject chosen = null!, beaten = null!, locked = null!;

    /// <summary>Just beaten, and just opened by that.</summary>
    public SceneObject cleared = null!, opened = null!;

    internal void Init(UIEventDifficultySelectPanel panel, EventLeagueNpc? step)
    {
        sceneObject.active = step != null;
        if (step == null || Npc.instance.GetNpcData(step.EventNpcID) is not { } npc)
            return;

        (_panel, _npc) = (panel, step.EventNpcID);
        var league = EventLeagueManager.instance;
        order.text = $"{step.EventNpcOrderNo}";
        nameLabel.text = npc.Name;
        level.SetTextWithId("Scene_OpponentSearchPanel_Level", [npc.Level]);
        portrait.SetPortrait(npc);
        (chosen.active, beaten.active, locked.active) = (league.selectedNpcId == _npc, league.IsClearNpc(_npc), !league.isUnlockNpc(_npc));
        (cleared.active, opened.active) = (league.seqFirstClearNpcId == _npc, league.seqUnlockNpcId == _npc);
    }

    public void OnClick() => _panel?.ChooseNpc(_npc);
}
