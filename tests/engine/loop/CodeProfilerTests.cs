namespace Engine.Tests;

public sealed class CodeProfilerTests
{
    [Test]
    public void WhatBeganLastEndsFirst()
    {
        using var loop = new TestLoop();
        CodeProfiler.Begin("outer");
        CodeProfiler.Begin("");
        CodeProfiler.End();
        CodeProfiler.Begin(null);
        CodeProfiler.End();
        CodeProfiler.End();
        CodeProfiler.End();

        var (outer, inner) = (CodeProfiler.Find("outer")!, CodeProfiler.Find("<null>")!);
        Assert.That((outer.iterations, inner.iterations), Is.EqualTo((1, 2)));
        Assert.That(outer.totalMilliseconds, Is.GreaterThanOrEqualTo(inner.totalMilliseconds));
    }
}
