namespace Rules.Fight;

/// <summary>How much a missed blow of a mega punch slows down.</summary>
public sealed class MegapunchReductionContainer : TableContainer;
