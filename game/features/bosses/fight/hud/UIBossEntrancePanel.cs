using Game.Match.Intro;

namespace Game.Features.Bosses.Fight.Hud;

/// <summary>A boss comes in: his name in large letters, then his first words. The prompt at the end belongs here too.</summary>
public sealed class UIBossEntrancePanel : UIIntroPlayer
{
    public SceneObject _card = null!;
    public UILabel _name = null!, _title = null!, _words = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        // The screen before told all that is known of him.
        _card.active = _buffPreviewObject.active = false;
    }

    /// <summary>Told by his scene.</summary>
    public void ShowBoss()
    {
        if ((GameManager.enemy.OrNull()?.characterData?.Owner as BossAIPlayerData)?.Row is not { } row)
            return;

        _name.text = StringTable.Instance.GetItem(row.Name);
        _title.text = StringTable.Instance.GetItem(row.SecondName);
        _words.text = "";
        _card.active = true;
    }

    public void Say(string textId) => _words.text = StringTable.Instance.GetItem(textId);

    public void HideBoss() => _card.active = false;
}
