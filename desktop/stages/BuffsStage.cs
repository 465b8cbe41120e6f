using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Everything that a buff shows on a boxer, each on one of his own.</summary>
public sealed class BuffsStage : IStage
{
    const int Columns = 8;

    static readonly string[] effects =
    [
        "BX_Buff_Power", "BX_Buff_Speed", "BX_Buff_Recovery", "BX_Buff_Breath", "BX_Buff_Luck", "BX_Buff_Stone", "BX_Buff_Shield",
        "BX_reff_Left_Restraint_NPC", "BX_Buff_Bleeding", "BX_Buff_Weak", "BX_Buff_Poison", "BX_Buff_Shock", "BX_Buff_Confusion",
        "BX_Buff_Breathless", "BX_Buff_Held", "BX_reff_Right_Restraint_NPC", "RageAura", "RageFrost", "RageThorns", "BX_Buff_End", "BX_Debuff_End",
    ];

    public string Name => "buffs";

    public void Open()
    {
        Dummy.Load("prefabs/ring/Light").Copy();
        var camera = new SceneObject("Main Camera") { tag = "MainCamera" }.Add<Camera>();
        (camera.fieldOfView, camera.backgroundColor) = (34, Color.Hex("1B2623"));
        camera.transform.position = new(0, 32, -120);
        camera.transform.LookAt(new(0, 30, 8));

        for (var i = 0; i < effects.Length; i++)
        {
            var place = new Vector3((i % Columns - (Columns - 1) / 2f) * 11f, i / Columns * 22, i / Columns * 10);
            Dummy.Dress(effects[i], place, 180, "Middle_Tan", "Bare_Middle", "Face_Rico", "Hair_Slick_Black", "Shorts_Blue_Middle", "Boots_White", "Gloves_Blue").Play("Idle");
            EffectObject.Create(SceneObject.Find(effects[i])!, effects[i])?.Play();
        }
    }
}
