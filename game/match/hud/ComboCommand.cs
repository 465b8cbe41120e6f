using static Rules.Fight.Skills.eSuperComboSkillCommandType;

namespace Game.Match.Hud;

/// <summary>One move of a combo, with the key for it.</summary>
public sealed class ComboCommand : SceneComponent
{
    /// <summary>Picture and button of each move. Those of the left hand and to the left look to the left.</summary>
    static readonly Dictionary<eSuperComboSkillCommandType, (string picture, bool flip, string button, int place)> _looks = new()
    {
        [LJ] = ("jab", true, "Jab", 0), [RJ] = ("jab", false, "Jab", 1),
        [LH] = ("hook", true, "Hook", 0), [RH] = ("hook", false, "Hook", 1),
        [LU] = ("uppercut", true, "Uppercut", 0), [RU] = ("uppercut", false, "Uppercut", 1),
        [LW] = ("evadeleft", false, "Evade", 0), [RW] = ("evadeleft", true, "Evade", 1),
        [HG] = ("guard", false, "Block", 0),
    };

    public UISprite picture = null!, litPicture = null!;
    public SceneObject lit = null!, forbidden = null!;
    public KeyHint hint = null!;

    public void InitCommandImage(eSuperComboSkillCommandType commandType)
    {
        var look = _looks[commandType];
        (picture.spriteName, litPicture.spriteName) = (look.picture, look.picture);
        picture.flip = litPicture.flip = look.flip ? Flip.Horizontally : Flip.None;
        hint.Show(look.button, look.place);
    }
}
