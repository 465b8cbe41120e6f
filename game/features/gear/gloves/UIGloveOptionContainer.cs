namespace Game.Features.Gear.Gloves;

/// <summary>A place for an option on a piece. It has four looks, of which one shows.</summary>
public sealed class UIGloveOptionContainer : SceneComponent
{
    public enum OptionItemType
    {
        Normal = 0, Skill, Locked, Unknown,
    }

    UIGloveOptionItem?[]? _Items;

    public UIGloveOptionItem? _Normal, _Skill, _Locked, _Unknown;

    /// <summary>By <see cref="OptionItemType"/>.</summary>
    public UIGloveOptionItem?[] Items => _Items ??= [_Normal, _Skill, _Locked, _Unknown];

    public UIGloveOptionItem? GetOptionItem(OptionItemType type) => Items.ElementAtOrDefault((int)type);

    public void Show(OptionItemType type)
    {
        for (var i = 0; i < Items.Length; i++)
            Items[i]?.Show(i == (int)type);
    }

    /// <summary>It opens once the piece is past a level.</summary>
    public void Set(int unlockLevel)
    {
        Show(OptionItemType.Locked);
        _Locked?.SetLockLevel(unlockLevel);
    }

    /// <summary>Luck has not decided yet.</summary>
    public void Set(GearOption option)
    {
        Show(OptionItemType.Unknown);
        _Unknown?.Set(option);
    }

    public void Set(GearOption option, int optionLevel)
    {
        Show(TypeOf(option));
        Refresh(option, optionLevel);
    }

    /// <param name="prevLevel">The one that it had before.</param>
    public void Set(GearOption option, int optionLevel, int prevLevel)
    {
        var thatType = TypeOf(option);
        Show(thatType);
        GetOptionItem(thatType)?.Set(option, optionLevel, prevLevel);
    }

    /// <summary>Takes another level without changing what shows.</summary>
    public void Refresh(GearOption option, int optionLevel) => GetOptionItem(TypeOf(option))?.Set(option, optionLevel);

    static OptionItemType TypeOf(GearOption option) => option.Type == GearOptionType.MEGAPUNCH_SKILL ? OptionItemType.Skill : OptionItemType.Normal;
}
