using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// The element <c>Add</c>, which adds a component of the engine or the game to the element around it. The attribute
/// <c>component</c> names the component, and the other attributes set its fields. If a field holds an object or a component, its value is the
/// name of an element. The search for this name begins in the element with the component and continues outwards.
/// </summary>
internal sealed class AddElement : SkinElement
{
    private const BindingFlags _members = BindingFlags.Instance | BindingFlags.Public;

    public override string[] AttributeNames { get; } = ["*"]; // any attribute

    /// <summary>Only called if no element is around this one. Otherwise, <see cref="SkinBuilder"/> calls <see cref="Add"/> instead.</summary>
    public override void Build(SceneObject owner, Markup values, SkinBuilder builder) =>
        throw values.Error("Add must stand inside another element, to which it adds a component");

    /// <summary>
    /// Adds the component without its values. If samples are shown, returns null for an unknown component, because tools that preview
    /// skins don't have the game's components.
    /// </summary>
    public static Component? Add(SceneObject owner, Markup values, SkinBuilder builder)
    {
        var type = builder.Host.FindComponent(values.Text("component"));
        if (type == null && !builder.Host.ShowsSamples)
        {
            throw values.Error($"no component marked as ForContent is called \"{values.Text("component")}\"");
        }
        return type == null ? null : owner.AddComponent(type);
    }

    /// <summary>Sets the component's fields. Called when all elements exist, because the values can be names of elements.</summary>
    public static void SetValues(Component component, Markup values, SkinBuilder builder)
    {
        var type = component.GetType();
        foreach (var value in values.Values)
        {
            if (value.Name is "component" or "if" or "unless")
            {
                continue; // these say what is added and when
            }
            if (type.GetField(value.Name, _members) is { } field)
            {
                field.SetValue(component, Convert(component.Owner, values, value, field.FieldType, builder));
            }
            else if (type.GetProperty(value.Name, _members) is { SetMethod.IsPublic: true } property)
            {
                property.SetValue(component, Convert(component.Owner, values, value, property.PropertyType, builder));
            }
            else
            {
                throw values.Error($"{type.Name} has no field \"{value.Name}\"");
            }
        }
    }

    private static object? Convert(SceneObject owner, Markup values, MarkupValue value, Type type, SkinBuilder builder)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
        {
            return value.Text;
        }
        if (type == typeof(bool))
        {
            return values.Flag(value.Name);
        }
        if (type == typeof(Vector2))
        {
            return values.Pair(value.Name);
        }
        if (type == typeof(Color))
        {
            return builder.Color(values, value.Name, "white").ToColor();
        }
        if (type.IsEnum)
        {
            return Enum.TryParse(type, value.Text, ignoreCase: true, out var choice)
                ? choice
                : throw values.Wrong(value.Name, $"one of {string.Join(", ", Enum.GetNames(type))}");
        }
        if (type.IsPrimitive)
        {
            return System.Convert.ChangeType(values.Number(value.Name), type);
        }
        if (!typeof(EngineObject).IsAssignableFrom(type))
        {
            throw values.Error($"a skin can't set {value.Name}, because it is a {type.Name}");
        }
        if (value.Text == "")
        {
            return null;
        }
        SceneObject? target = null;
        for (var ancestor = owner.Transform; (object?)ancestor != null && (object?)target == null; ancestor = ancestor.Parent)
        {
            target = FindNamed(ancestor, value.Text);
        }
        if ((object?)target == null)
        {
            throw values.Wrong(value.Name, "the name of an element");
        }
        if (type == typeof(SceneObject))
        {
            return target;
        }
        var found = target.Components.FirstOrDefault(type.IsInstanceOfType);
        return found != null ? found : throw values.Wrong(value.Name, $"an element that is a {type.Name}");
    }

    private static SceneObject? FindNamed(Transform below, string name)
    {
        if (below.Owner.Name == name)
        {
            return below.Owner;
        }
        SceneObject? found = null;
        for (var i = 0; i < below.ChildCount && (object?)found == null; i++)
        {
            found = FindNamed(below.Child(i), name);
        }
        return found;
    }
}
