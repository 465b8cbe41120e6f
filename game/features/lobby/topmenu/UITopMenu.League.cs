namespace Velmora.UI;

public sealed partial class UITopMenu
{
    public UILabelHelper? _score;
    public UISprite? _tierIcon;

    /// <summary>Holds all that tells of the league; the lobby shows it.</summary>
    public SceneObject? _starPointObject;

    public void SetLeagueInfo()
    {
        var mine = DivisionLeagueManager.instance.ranking?.MyData;
        _tierIcon.OrNull()?.sceneObject.active = mine != null;
        _score?.DoRefresh([mine == null ? "-" : $"{mine.SCORE:n0}"]);
    }

    /// <summary>Without a league there is nothing to show.</summary>
    public void SetViewLeagueInfo(bool enable)
    {
        enable &= DivisionLeagueManager.instance.ranking?.MyData != null;
        if (enable)
            SetLeagueInfo();
        _starPointObject.OrNull()?.active = enable;
    }
}
