namespace Duskmere.Engine;

/// <summary>Marks a public field or property as run-time state: a copy starts it afresh, and it need not be wired.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TransientAttribute : Attribute;

/// <summary>Has a copy take a field or property that it would otherwise start afresh.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CopiedAttribute : Attribute;

/// <summary>
/// Orders a component's first-frame, frame, late-frame and step hooks among the others': lowest first, 0 by default,
/// ties in the order of activation.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HookOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// <summary>Registers a static method that returns a new <see cref="Node"/> as the template at a path.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path => path;
}

/// <summary>
/// Registers a family of templates: a static method that returns
/// <c>IEnumerable&lt;(string Path, Func&lt;Node&gt; Build)&gt;</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateFamilyAttribute : Attribute;

/// <summary>
/// Marks a static field, or all of a class's, as a cache that is the same for every game in the process, so that
/// resetting the statics between tests leaves it alone.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class ProcessWideAttribute : Attribute;
