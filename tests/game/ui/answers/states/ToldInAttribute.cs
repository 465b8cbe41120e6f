using NUnit.Framework.Interfaces;
using NUnit.Framework.Internal;
using NUnit.Framework.Internal.Commands;

namespace Game.Tests.UI.Answers.States;

/// <summary>A test of <see cref="ScreenStates"/>. What it has noted must stand in that file.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ToldInAttribute(string file) : TestAttribute, IWrapTestMethod
{
    public string file { get; } = file;

    public TestCommand Wrap(TestCommand command) => new Comparing(command, this.file);

    sealed class Comparing(TestCommand inner, string file) : DelegatingTestCommand(inner)
    {
        public override TestResult Execute(TestExecutionContext context)
        {
            var result = innerCommand.Execute(context);
            var states = (ScreenStates)context.TestObject!;
            states.NoteForgotten();
            Told.Compare($"{file}.txt", states.lines, inOrder: true);
            if (file.StartsWith("states/", StringComparison.Ordinal))
                states.PressRefused();
            return result;
        }
    }
}
