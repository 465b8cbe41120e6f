namespace Velmora.UI;

public static class StringExtensions
{
    /// <summary>Shows the text of a key over the screen for a moment.</summary>
    public static void ShowToast(this string target, params object?[] parms) => target.ShowToast(Toast.eBgColorType.Gray, parms);

    public static void ShowToast(this string target, Toast.eBgColorType bgColor, params object?[] parms) =>
        Toast.Create(StringTableExtension.ConvertString(target, parms), bgColor).Show();

    /// <inheritdoc cref="Toast.ShowAsNews"/>
    public static void ShowAsNews(this string target, params object?[] parms) => Toast.Create(StringTableExtension.ConvertString(target, parms)).ShowAsNews();
}
