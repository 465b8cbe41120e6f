namespace Rules.Shop;

/// <summary>The grades of a sponsor.</summary>
public enum VipGradeType
{
    Invalid, GRADE1, GRADE2, GRADE3, PREMIUM, COUNT,
}
