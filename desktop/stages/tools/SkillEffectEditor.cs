using System.Numerics;
using Engine;
using Rules.Fight.Skills;

namespace Desktop;

/// <summary>What skills show on a boxer, one by one, with their speed and on either of two. The choice is kept for the next time.</summary>
public sealed class SkillEffectStage : IStage
{
    public string Name => "skill-effects";

    public void Open()
    {
        StageTables.Need();
        Dummy.Load("prefabs/ring/Light").Copy();
        var camera = Dummy.Ground();
        camera.fieldOfView = 34;
        camera.transform.position = new(0, 18, -62);
        camera.transform.LookAt(new(0, 14, 0));
        new SceneObject("Editor").Add<SkillEffectEditor>();
    }
}

/// <summary>Chooses and plays them.</summary>
public sealed class SkillEffectEditor : SceneComponent
{
    static readonly float[] _speeds = [1, 0.5f, 0.25f, 2];

    /// <summary>The effects of each skill: on whom it helps, on the other, and as it ends.</summary>
    readonly List<(string Name, string[] Effects)> skills = [];
    SceneObject player = null!, enemy = null!;
    EffectObject? effectInstance;

    string Name { get => CommonUtil.GetString("SkillEffect/Name"); set => CommonUtil.SetString("SkillEffect/Name", value); }
    int Level { get => CommonUtil.GetInt("SkillEffect/Level", 1); set => CommonUtil.SetInt("SkillEffect/Level", value); }
    int Target { get => CommonUtil.GetInt("SkillEffect/Target"); set => CommonUtil.SetInt("SkillEffect/Target", value); }
    int Looping { get => CommonUtil.GetInt("SkillEffect/Looping"); set => CommonUtil.SetInt("SkillEffect/Looping", value); }
    float PlaybackSpeed { get => CommonUtil.GetFloat("SkillEffect/PlaybackSpeed", 1); set => CommonUtil.SetFloat("SkillEffect/PlaybackSpeed", value); }

    (string Name, string[] Effects) Selected => skills.Find(skill => skill.Name == Name) is { Name: not null } known ? known : skills[0];

    protected override void Started()
    {
        player = Stand("Player", -8, "Gloves_Blue");
        enemy = Stand("Enemy", 8, "Gloves_Red");
        foreach (var buff in SkillTable.Instance.Buffs.OrderBy(buff => buff.BuffID))
        {
            string[] effects = [.. new[] { buff.EffectNamePC, buff.EffectNameNPC, buff.EndTime_EffectName_PC, buff.EndTime_EffectName_NPC }.Where(name => name.Length > 0).Distinct()];
            if (effects.Length > 0 && !skills.Exists(known => known.Effects.SequenceEqual(effects)))
                skills.Add(($"{buff.BuffID} {StringTable.Instance.GetItem(buff.BuffName)}", effects));
        }
        Play();
    }

    protected override void EachFrame()
    {
        if (effectInstance.OrNull() is null or { isDone: true } && Looping != 0)
            Play();
    }

    protected override void DrawOverlay()
    {
        var (at, place) = (skills.IndexOf(Selected), 10f);
        ScreenOverlay.Label(new(230, 16, 700, 20), $"{Selected.Name}: {Selected.Effects[(Level - 1) % Selected.Effects.Length]}");
        Choose("Next skill", () => Name = skills[(at + 1) % skills.Count].Name);
        Choose("Skill before", () => Name = skills[(at + skills.Count - 1) % skills.Count].Name);
        Choose($"Effect {(Level - 1) % Selected.Effects.Length + 1} of {Selected.Effects.Length}", () => Level = Level % Selected.Effects.Length + 1);
        Choose(Target == 0 ? "On the player" : "On the enemy", () => Target = 1 - Target);
        Choose(Looping == 0 ? "Once" : "Again and again", () => Looping = 1 - Looping);
        Choose($"Speed {PlaybackSpeed}", () => PlaybackSpeed = _speeds[(Array.IndexOf(_speeds, PlaybackSpeed) + 1) % _speeds.Length]);

        void Choose(string what, Action change)
        {
            if (ScreenOverlay.Button(new(10, place, 200, 30), what))
            {
                change();
                Play();
            }
            place += 36;
        }
    }

    static SceneObject Stand(string name, float x, string gloves) =>
        Dummy.Dress(name, new Vector3(x, 0, 0), 180, "Middle_Tan", "Bare_Middle", "Face_Rico", "Hair_Slick_Black", "Shorts_Blue_Middle", "Boots_White", gloves).sceneObject;

    void Play()
    {
        effectInstance.OrNull()?.Destroy();
        effectInstance = EffectObject.Create(Target == 0 ? player : enemy, Selected.Effects[(Level - 1) % Selected.Effects.Length]);
        effectInstance?.playbackSpeed = PlaybackSpeed;
        effectInstance?.Play();
    }
}
