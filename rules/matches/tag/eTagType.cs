namespace Rules.Matches.Tag;

/// <summary>The kinds of tag matches.</summary>
public enum eTagType
{
    Character_TagMatch2, Character_TagMatch3, EventMode, Count,
}
