namespace Game.UI.Framework.Display;

/// <summary>Which gear a list shows.</summary>
public enum eSortOrder
{
    GLOVE_ALL = 0, GLOVE_MEGAPUNCH, GLOVE_JAB, GLOVE_HOOK, GLOVE_UPPERCUT, ARMOR_ALL, ARMOR_HP, ARMOR_DEF, GRADE_ASC,
}
