using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>Copies subtrees of scene objects with the saved values of their components.</summary>
internal static class ComponentCopier
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> _fields = new();

    public static Component Create(Type type) =>
        (Component)(Activator.CreateInstance(type, nonPublic: true) ?? throw new ArgumentException($"{type} isn't a component."));

    public static SceneObject Copy(SceneObject template, Transform? parent)
    {
        if (template == null)
        {
            throw new ArgumentNullException(nameof(template), "There is no template to copy, or it was destroyed.");
        }
        var copies = new Dictionary<EngineObject, EngineObject>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(template, copies);
        copy.Name = template.Name + "(Clone)";
        foreach (var (from, to) in copies)
        {
            if (from is Component component)
            {
                CopyFields(component, (Component)to, copies);
            }
        }
        copy.Transform.AddToScene(parent);
        return copy;
    }

    private static SceneObject CopyTree(SceneObject template, Dictionary<EngineObject, EngineObject> copies)
    {
        var copy = new SceneObject(template.Name, (Transform)Create(template.Transform.GetType()), template.ActiveSelf)
        {
            Layer = template.Layer,
            Tag = template.Tag,
        };
        copies.Add(template, copy);
        copies.Add(template.Transform, copy.Transform);
        for (var i = 1; i < template.Components.Count; i++) // the first component is the transform
        {
            var component = Create(template.Components[i].GetType());
            copy.Attach(component);
            copies.Add(template.Components[i], component);
        }
        for (var i = 0; i < template.Transform.ChildCount; i++)
        {
            copy.Transform.AddChild(CopyTree(template.Transform.Child(i).Owner, copies).Transform);
        }
        return copy;
    }

    private static void CopyFields(Component from, Component to, Dictionary<EngineObject, EngineObject> copies)
    {
        to.Enabled = from.Enabled;
        foreach (var field in _fields.GetOrAdd(from.GetType(), FindFields))
        {
            field.SetValue(to, CopyValue(field.GetValue(from), copies));
        }
    }

    /// <summary>
    /// Converts a field's value for the copy. References to objects in the copied subtree lead to their copies. Lists and arrays
    /// are copied; all other objects are shared.
    /// </summary>
    private static object? CopyValue(object? value, Dictionary<EngineObject, EngineObject> copies)
    {
        switch (value)
        {
            case EngineObject reference:
                return copies.GetValueOrDefault(reference, reference);
            case Array array:
                var items = (Array)array.Clone();
                CopyItems(items, copies);
                return items;
            case IList list when value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>):
                var copy = (IList)Activator.CreateInstance(value.GetType(), list)!;
                CopyItems(copy, copies);
                return copy;
            default:
                return value;
        }
    }

    private static void CopyItems(IList items, Dictionary<EngineObject, EngineObject> copies)
    {
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i] is EngineObject reference && copies.TryGetValue(reference, out var copy))
            {
                items[i] = copy;
            }
        }
    }

    private static FieldInfo[] FindFields(Type type)
    {
        const BindingFlags declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new List<FieldInfo>();
        for (var level = type; level != typeof(Component) && level != null; level = level.BaseType)
        {
            found.AddRange(level.GetFields(declared).Where(field =>
                !field.IsInitOnly && (field.IsPublic || field.IsDefined(typeof(SavedAttribute)))));
        }
        return [.. found];
    }
}
