namespace Bench;

/// <summary>Measures one number that has a limit of its own. Found by itself.</summary>
public interface IFigure
{
    /// <summary>With its unit.</summary>
    string Name { get; }
    double Limit { get; }
    double Measure();
}
