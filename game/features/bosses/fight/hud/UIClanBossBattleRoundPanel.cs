namespace Game.Features.Bosses.Fight.Hud;

/// <summary>The same against the boss of the clan, where one boxer may be lent: he can have the face of an own one.</summary>
public sealed class UIClanBossBattleRoundPanel : UIBossBattleRoundPanel
{
    const int Lent = 65536;

    protected override int KeyOf(BaseCharacterData boxer) => isMyCharacter(boxer) ? boxer.ID : boxer.ID + Lent;

    static bool isMyCharacter(BaseCharacterData boxer) => boxer.Owner?.MemberIDX == AccountDataManager.UserData?.MemberIDX;
}
