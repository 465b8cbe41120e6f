namespace Rules.Tests.Packing;

public sealed class BundleNameTests
{
    [TestCase("BreakTime_Select_Cure_PC", "breaktime_cure"), TestCase("BreakTime_Select", "breaktime"), TestCase("Block_Hook", "block")]
    [TestCase("Down_L", "down_l"), TestCase("Down_1", "down_etc"), TestCase("Equipments_Glove", "equipments_glove"), TestCase("Vip", "etc")]
    [TestCase("Hit_Default_B", "hit_default_01"), TestCase("Hit_Counter_Kidney", "hit_counter_00"), TestCase("Hit_Counter", "hit_etc")]
    [TestCase("MegaPunch_Uppercut_Hit_PC", "megapunch_uppercut__pc"), TestCase("MegaPunch_Uppercut_PC", "megapunch_etc__pc")]
    [TestCase("MegaPunch_Start_Rare_NPC", "megapunch_etc__npc"), TestCase("MegaPunch_Hit_Dragon", "megapunch_dragon__unknown")]
    [TestCase("QTE_BossBattle_4_Phase_2", "qte_bb04_phase2"), TestCase("QTE_BossBattle_3_Start", "qte_bb03"), TestCase("QTE_Tutorial_1", "qte_etc")]
    [TestCase("Intro_PC", "etc"), TestCase("PerfectBlock_Jab", "block")]
    public void ATimelineLiesWithItsKind(string name, string bundle) => Assert.That(NewAssetBundleManager.GetAssetBundleName(name), Is.EqualTo(bundle));
}
