namespace Rules.Common;

public static class DataUtils
{
}
