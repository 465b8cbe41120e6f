namespace Rules.Wire;

/// <summary>The ways to log in.</summary>
public enum PlatformType
{
    Invalid = 0,
    Kakao = 1,
    Naver = 2,
    Facebook = 4,
    OneAccount = 5,
    GameCenter = 6,
    GooglePlay = 7,
    Apple = 8,
    GUEST = 99,
}
