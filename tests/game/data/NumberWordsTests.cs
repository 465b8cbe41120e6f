using Game.Data;

namespace Game.Tests.Data;

public sealed class NumberWordsTests
{
    [TestCase("Among the top three of your group.", "그룹 3위 안에 들었습니다.", "")]
    [TestCase("Among the top five of your group.", "그룹 3위 안에 들었습니다.", "5 3")]
    [TestCase("Every Friday ten wins fill a box.", "금요일마다 다섯 번 이기면 상자가 찹니다.", "10")]
    [TestCase("Every Friday ten wins fill a box.", "금요일마다 열 번 이기면 상자가 찹니다.", "")]
    [TestCase("It keeps everybody away for 3 days.", "이틀 동안 아무도 도전하지 못합니다.", "3")]
    [TestCase("A fifth comes back", "20%를 돌려드립니다", "")]
    [TestCase("A fifth comes back", "30%를 돌려드립니다", "30")]
    [TestCase("{0} of 1,500 points", "1,500점 중 {0}점", "")]
    [TestCase("Two or three take turns", "두세 명이 번갈아 싸웁니다", "")]
    public void TextsOfBothLanguagesCountAlike(string english, string korean, string different) =>
        Assert.That(string.Join(' ', NumberWords.Differences(english, korean)), Is.EqualTo(different));
}
