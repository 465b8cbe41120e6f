using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Reads the fields of actions: constants, variables, objects, and the small notations for calls and conditions.</summary>
/// <param name="graph">Null while the content is only checked: then no object can be looked up.</param>
sealed partial class GraphReader(StateGraph? graph, GraphVariables variables) : ValueReader
{
    protected override object Made(object fresh)
    {
        if (fresh is GraphAction action && graph is not null)
            action.BelongTo(graph);
        (fresh as GraphAction)?.Reset();
        return fresh;
    }

    protected override bool ReadReference(Type type, DataValue value, out object? reference)
    {
        reference = null;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(GraphValue<>))
            reference = value.isText && value.text.StartsWith('$')
                ? Variable(value).AsField(type) ?? throw value.Fault($"{value} is a {Variable(value).type.Name}, wanted is a {type.GenericTypeArguments[0].Name}")
                : Activator.CreateInstance(type, Read(type.GenericTypeArguments[0], value));
        else if (type == typeof(GraphCall))
            reference = Call(value);
        else if (type == typeof(GraphCondition))
            reference = Condition(value);
        else if (type == typeof(GraphChanges))
            reference = new GraphChanges([.. value.map.Select(c => (Variable(new("$" + c.Key.TrimStart('$'), c.Value.file, c.Value.line)), Operand(c.Value)))], this);
        else if (type == typeof(SceneObject))
            reference = graph?.Find(value);
        else if (type.IsAssignableTo(typeof(SceneComponent)))
            reference = graph?.Find(value)?.AllOn<SceneComponent>().Find(type.IsInstanceOfType);
        else
            return false;
        return true;
    }

    GraphVariable Variable(DataValue value)
    {
        var name = value.text.TrimStart('$');
        var known = value.text.StartsWith("$$", StringComparison.Ordinal) ? StateGraph.globals : variables;
        return known.Find(name) ?? throw value.Fault($"there is no variable {value}{Nearest.Hint(name, known.names)}");
    }

    GraphOperand Operand(DataValue value) => value.isText && value.text.StartsWith('$') ? new(Variable(value), value) : new(null, value);

    GraphCall Call(DataValue value)
    {
        var parts = Handlers.Notation().Match(value.text);
        if (!parts.Success)
            throw value.Fault($"'{value}' is no call; it has the form Method, Node.Method(argument) or $variable.Method");
        var target = parts.Groups["target"].Success ? Operand(new(parts.Groups["target"].Value, value.file, value.line)) : null;
        return new(target, parts.Groups["method"].Value, [.. Handlers.Arguments(parts.Groups["arguments"].Value).Select(a => Operand(new(a, value.file, value.line)))], this);
    }

    [GeneratedRegex(@"^(?<not>!)?\s*(?<left>[^\s<>=!]+)\s*(?:(?<compare><=|>=|==|!=|<|>)\s*(?<right>.+))?$")]
    private static partial Regex ConditionNotation();

    GraphCondition Condition(DataValue value)
    {
        var parts = ConditionNotation().Match(value.text);
        if (!parts.Success)
            throw value.Fault($"'{value}' is no condition; it has the form $x, !$x or $x > 3");
        var right = parts.Groups["right"].Success ? Operand(new(parts.Groups["right"].Value.Trim(), value.file, value.line)) : null;
        return new(Operand(new(parts.Groups["left"].Value, value.file, value.line)), parts.Groups["compare"].Value, right, parts.Groups["not"].Success);
    }
}
