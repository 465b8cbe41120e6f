namespace Game.Features.Story.Map;

/// <summary>How an opponent looks on the map: closed or open, beaten with a grade, the boss of his hall.</summary>
public sealed class UINpcItem : SceneComponent
{
    public enum TweenType { None, Lock, UnLock, Clear }

    /// <summary>Whoever does not wait yet is a shape in the dark.</summary>
    static readonly Color Shape = Color.Hex("1E2B26");

    public UISprite _npcImage = null!, flag = null!;
    public UILabel _labelNpcName = null!, level = null!;
    public NpcSelectItem portrait = null!;
    public SceneObject _locked = null!, _open = null!, _BossMark = null!;

    /// <summary>He was beaten, and so well.</summary>
    public UIGrade _clearMark = null!;

    public void SetNpcUI(AIPlayerData person)
    {
        portrait.Init(person);
        flag.SetFlagImage(person.Country);
        _labelNpcName.text = person.Name;
        level.SetTextWithId("Scene_OpponentSearchPanel_Level", person.Level);
    }

    public void SetBossMark(bool isBoss) => _BossMark.active = isBoss;

    public void Unlock(bool isUnlocked)
    {
        (_locked.active, _open.active) = (!isUnlocked, isUnlocked);
        _npcImage.color = isUnlocked ? Color.white : Shape;
    }

    public void Clear(bool isClear, int npcId)
    {
        _clearMark.sceneObject.active = isClear;
        var grade = $"{ArcadeRewardData.GetMatchResultGrade(npcId)}";
        _clearMark.Set(grade, grade);
    }

    public void TweenRestart(TweenType type) => Tweens.RestartAll(type switch
    {
        TweenType.Lock => _locked,
        TweenType.UnLock => _open,
        _ => _clearMark.sceneObject,
    });
}
