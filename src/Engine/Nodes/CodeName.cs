namespace TessaSort.Engine.Nodes;

/// <summary>What a piece of somebody's code is called in the log: its class and method, also for a lambda and a routine.</summary>
static class CodeName
{
    public static string Of(Delegate code) => Of(code.Method.DeclaringType, code.Method.Name);

    public static string OfSteps(object steps) => Of(steps.GetType(), "");

    static string Of(Type? type, string member)
    {
        // The compiler puts such code into classes of its own, and the method's name into angle brackets.
        while (type is { DeclaringType: { } outer } && type.Name.StartsWith('<'))
        {
            if (member.Length == 0)
                member = type.Name;
            type = outer;
        }
        if (member.StartsWith('<') && member.IndexOf('>') is > 1 and var end)
            member = member[1..end];
        return $"{type?.Name}.{member}";
    }
}
