namespace Game.Features.Leagues.Opponents;

/// <summary>What a boxer's way of fighting is worth against the other one, and whether his gear forms a set.</summary>
public sealed class OpponentPreviewSkill : SceneComponent
{
    public SceneObject toggleGearSet = null!;

    /// <summary>His stance beats the other's, or is beaten by it.</summary>
    public SceneObject arrowUp = null!, arrowDown = null!;

    public void Init(BaseCharacterData? boxer) =>
        toggleGearSet.active = boxer != null && GearSetTable.Instance.GetGearSet(boxer.GetEquippedAllGearItemList(), boxer.ID) != null;

    public void ShowStanceAdvantage(bool isAdv) => (arrowUp.active, arrowDown.active) = (isAdv, !isAdv);

    public void HideStanceAdvantage() => arrowUp.active = arrowDown.active = false;
}
