using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// The element <c>Add</c>, which adds a component of the engine or the game to the element around it. The attribute
/// <c>component</c> names the component, and the other attributes set its fields. If a field holds an object or a component, its value is the
/// name of an element. The search for this name begins in the element with the component and continues outwards.
/// </summary>
internal sealed class ComponentElement : SkinElement
{
    private const BindingFlags _members = BindingFlags.Instance | BindingFlags.Public;

    public override string[] AttributeNames { get; } = ["*"]; // any attribute

    /// <summary>Only called if no element is around this one. Otherwise, <see cref="SkinBuilder"/> calls <see cref="Add"/> instead.</summary>
    public override void Build(SceneObject owner, Markup values, SkinBuilder builder) =>
        throw values.Error("Add must stand inside another element, to which it adds a component");

    /// <summary>
    /// Adds the component without its values. In a preview, returns null for an unknown component, because preview tools don't have
    /// the game's components.
    /// </summary>
    public static Component? Add(SceneObject owner, Markup element, SkinBuilder builder)
    {
        var type = builder.Host.FindComponent(element.Text("component"));
        if (type == null && !builder.Host.ShowsSampleContent)
        {
            throw element.Error($"no component marked as ForContent is called \"{element.Text("component")}\"");
        }
        return type == null ? null : owner.AddComponent(type);
    }

    /// <summary>Sets the component's fields. Called when all elements exist, because values can be the names of elements.</summary>
    public static void SetValues(Component component, Markup element, SkinBuilder builder)
    {
        var type = component.GetType();
        foreach (var attribute in element.Attributes)
        {
            if (attribute.Name is "component" or "if" or "unless")
            {
                continue; // these attributes don't set fields: they say which component is added, and on which condition
            }
            if (type.GetField(attribute.Name, _members) is { } field)
            {
                field.SetValue(component, Convert(component.Owner, element, attribute, field.FieldType, builder));
            }
            else if (type.GetProperty(attribute.Name, _members) is { SetMethod.IsPublic: true } property)
            {
                property.SetValue(component, Convert(component.Owner, element, attribute, property.PropertyType, builder));
            }
            else
            {
                throw element.Error($"{type.Name} has no field \"{attribute.Name}\"");
            }
        }
    }

    private static object? Convert(SceneObject owner, Markup element, MarkupAttribute attribute, Type type, SkinBuilder builder)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
        {
            return attribute.Text;
        }
        if (type == typeof(bool))
        {
            return element.Flag(attribute.Name);
        }
        if (type == typeof(Vector2))
        {
            return element.Pair(attribute.Name);
        }
        if (type == typeof(Color))
        {
            return builder.Color(element, attribute.Name, "white").ToColor();
        }
        if (type.IsEnum)
        {
            return Enum.TryParse(type, attribute.Text, ignoreCase: true, out var choice)
                ? choice
                : throw element.Wrong(attribute.Name, $"one of {string.Join(", ", Enum.GetNames(type))}");
        }
        if (type.IsPrimitive)
        {
            return System.Convert.ChangeType(element.Number(attribute.Name), type);
        }
        if (!typeof(EngineObject).IsAssignableFrom(type))
        {
            throw element.Error($"a skin can't set {attribute.Name}, because it is a {type.Name}");
        }
        if (attribute.Text == "")
        {
            return null;
        }
        SceneObject? target = null;
        for (var ancestor = owner.Transform; (object?)ancestor != null && (object?)target == null; ancestor = ancestor.Parent)
        {
            target = FindNamed(ancestor, attribute.Text);
        }
        if ((object?)target == null)
        {
            throw element.Wrong(attribute.Name, "the name of an element");
        }
        if (type == typeof(SceneObject))
        {
            return target;
        }
        var found = target.Components.FirstOrDefault(type.IsInstanceOfType);
        return found != null ? found : throw element.Wrong(attribute.Name, $"an element that is a {type.Name}");
    }

    private static SceneObject? FindNamed(Transform root, string name)
    {
        if (root.Owner.Name == name)
        {
            return root.Owner;
        }
        SceneObject? found = null;
        for (var i = 0; i < root.ChildCount && (object?)found == null; i++)
        {
            found = FindNamed(root.Child(i), name);
        }
        return found;
    }
}
