/*
 * Evaluates the small expressions of a graph: operands, conditions, assignments and method calls.
 * The other three are built on GraphOperand, which looks up its variable at each use, so results
 * follow the present values. Assignments and calls use Read, which fits a value to a wanted type,
 * while conditions use plain, which brings both sides to comparable forms.
 */
using System.Globalization;

namespace Engine;

/// <summary>A constant, or the present value of a variable.</summary>
sealed record GraphOperand(GraphVariable? variable, DataValue constant)
{
    public object? Read(Type type, ValueReader reader)
    {
        if (variable == null)
            return reader.Read(type, constant);
        var value = variable.boxed;
        // A whole 3 wanted as float becomes 3f, but text that is no number throws. An object
        // wanted as a component gives its first fitting one, or null.
        return value is IConvertible && !type.IsInstanceOfType(value) && type != typeof(object) ? Convert.ChangeType(value, type, CultureInfo.InvariantCulture)
            : value is SceneObject o && type.IsAssignableTo(typeof(SceneComponent)) ? o.AllOn<SceneComponent>().Find(type.IsInstanceOfType)
            : value;
    }

    /// <summary>For comparisons: numbers and switches as numbers, everything else as it is.</summary>
    public object? plain => variable == null
        ? float.TryParse(constant.text, CultureInfo.InvariantCulture, out var number) ? number
            : constant.text switch { "true" => 1f, "false" => 0f, "null" => null, _ => constant.text }
        : variable.boxed switch { int whole => (float)whole, bool flag => flag ? 1f : 0f, SceneObject { isGone: true } => null, var other => other };
}

/// <summary>"$x > 3", "$ready", "!$target"</summary>
sealed record GraphCondition(GraphOperand left, string compare, GraphOperand? right, bool isTurned)
{
    public bool isTrue => Holds() != isTurned;

    bool Holds()
    {
        var x = left.plain;
        // Switches are numbers by now and gone objects null, so false, 0, empty text and a gone
        // object all count as no.
        if (right == null)
            return x is not (null or 0f or "");
        var y = right.plain;
        // Order matters: equality takes values of all kinds, then the guard turns away what is not
        // a number before the casts below could throw. A turned condition is therefore true for
        // such values.
        return compare switch
        {
            "==" => Equals(x, y),
            "!=" => !Equals(x, y),
            _ when x is not float || y is not float => false,
            "<" => (float)x < (float)y,
            ">" => (float)x > (float)y,
            "<=" => (float)x <= (float)y,
            _ => (float)x >= (float)y,
        };
    }
}

/// <summary><c>{ x: 1, y: $z }</c>: variables that get new values.</summary>
sealed record GraphChanges(IReadOnlyList<(GraphVariable variable, GraphOperand value)> changes, ValueReader reader)
{
    public void Make()
    {
        // Changes are made in turn, so a later one reads what an earlier one wrote: with x: 1, y:
        // $x, y becomes 1.
        foreach (var (variable, value) in changes)
            variable.boxed = value.Read(variable.type, reader);
    }
}

/// <summary>"Method", "Node.Method(1, $x)", "$object.Method"</summary>
sealed record GraphCall(GraphOperand? target, string method, IReadOnlyList<GraphOperand> arguments, ValueReader reader)
{
    /// <summary>Calls the first component of the object that has the method. False if there is none.</summary>
    public bool TryRun(SceneObject owner, out object? result)
    {
        result = null;
        var on = target == null ? owner : (SceneObject?)target.Read(typeof(SceneObject), reader);
        if (on == null)
            return false;
        foreach (var component in on.AllOn<SceneComponent>())
        {
            // Overloads are told apart by their number of arguments alone; the parameter types
            // then decide how each argument is read.
            if (Callable.All(component.GetType(), method).FirstOrDefault(m => m.parameters.Count == arguments.Count) is not { } callable)
                continue;
            result = callable.Invoke(component, arguments.Select((a, i) => a.Read(callable.parameters[i], reader)).ToArray().AsSpan());
            return true;
        }
        return false;
    }
}
