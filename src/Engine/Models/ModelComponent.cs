/*
 * Turns one Add element of a model into a component class and a list of converted values, then
 * applies them to objects. ModelReader runs the constructor while it reads the model, so a wrong
 * attribute is reported then, with its line, and not when an object is created. ModelRecipe.Build
 * later calls AddTo for each object it makes, so one instance can serve many objects and its list
 * must stay unchanged after construction.
 */
using System.Globalization;
using System.Reflection;
using System.Xml.Linq;

namespace Vantor.Engine;

/// <summary>A component that a model adds to its object, with the values for its public fields.</summary>
internal sealed class ModelComponent
{
    /// <summary>The attribute with the name of the component's class.</summary>
    private const string _typeAttribute = "component";
    /// <summary>
    /// Without IgnoreCase, an attribute must match the member's name in upper and lower case.
    /// </summary>
    private const BindingFlags _members = BindingFlags.Instance | BindingFlags.Public;

    /// <summary>The component's class. Null in tools if the class belongs to the game, because tools don't load the game.</summary>
    private readonly Type? _type;
    private readonly List<(MemberInfo Member, object? Value)> _values = [];
    /// <summary>
    /// Resolves palette colours, meshes, controllers and materials. It must be set before the
    /// constructor's loop, because ReadValue uses it.
    /// </summary>
    private readonly ModelReader _reader;

    public ModelComponent(XElement xml, ModelReader reader)
    {
        _reader = reader;
        var name = xml.Attribute(_typeAttribute)?.Value ?? throw ModelReader.Error(xml, "needs a component");
        _type = ComponentTypes.Find(name);
        if (_type == null)
        {
            // An unknown name is a mistake only once all component classes are loaded. Otherwise
            // the type stays null, the attributes remain unchecked and AddTo does nothing.
            if (ComponentTypes.AreAllLoaded)
            {
                throw ModelReader.Error(xml, $"asks for a component \"{name}\", but no component marked as ForContent has this name");
            }
            return;
        }
        foreach (var attribute in xml.Attributes().Where(static attribute => attribute.Name.LocalName != _typeAttribute))
        {
            // "at", "turn" and "scale" get no exception here: they too must name a member of the
            // component.
            var member = FindMember(_type, attribute.Name.LocalName) ?? throw ModelReader.Error(xml, $"has no field {attribute.Name}");
            var type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
            // A nullable type is read as the type inside it, so "2" for a float? becomes the float
            // 2, which reflection accepts for the member.
            _values.Add((member, ModelReader.Read(xml, attribute, text => ReadValue(Nullable.GetUnderlyingType(type) ?? type, text))));
        }
    }

    public void AddTo(SceneObject owner)
    {
        if (_type == null)
        {
            return;
        }
        // The values are set after AddComponent returns, so code that runs during that call still
        // sees the defaults.
        var component = owner.AddComponent(_type);
        foreach (var (member, value) in _values)
        {
            if (member is FieldInfo field)
            {
                // Each object gets its own array, or else a component that changes an element
                // would change it for the others. The copy is shallow.
                field.SetValue(component, value is Array array ? array.Clone() : value);
            }
            else
            {
                ((PropertyInfo)member).SetValue(component, value);
            }
        }
    }

    /// <summary>Returns the public field, or the property with a public setter, of this name; null if there is none.</summary>
    private static MemberInfo? FindMember(Type type, string name)
    {
        if (type.GetField(name, _members) is { } field)
        {
            return field;
        }
        // A property without a public setter counts as missing, so the constructor rejects it.
        return type.GetProperty(name, _members) is { SetMethod.IsPublic: true } property ? property : null;
    }

    /// <summary>Converts a text to a type. The elements of an array are separated by spaces.</summary>
    private object? ReadValue(Type type, string text)
    {
        if (type.IsArray)
        {
            // Elements can't contain spaces: "Line _Dash=1" in an array of materials would become
            // two elements. An empty text gives an array of length 0.
            var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var array = Array.CreateInstance(type.GetElementType()!, parts.Length);
            for (var i = 0; i < parts.Length; i++)
            {
                array.SetValue(ReadValue(type.GetElementType()!, parts[i]), i);
            }
            return array;
        }
        return type switch
        {
            _ when type == typeof(string) => text,
            _ when type == typeof(bool) => ModelReader.ParseFlag(text),
            _ when type == typeof(Vector2) => ReadPair(text),
            _ when type == typeof(Vector3) => ModelReader.ParseVector(text),
            _ when type == typeof(Color) => ParseColor(text),
            _ when type == typeof(Between) => ReadRange(text),
            _ when type == typeof(Mesh) => FindMesh(text),
            _ when type == typeof(AnimatorController) => _reader.FindController(text),
            _ when type == typeof(TextLook) => new TextLook { Outline = ParseColor(text).ToSkia() }, // models can only set the colour of the outline
            _ when type == typeof(Material) => ModelMaterials.Find(text, _reader),
            { IsEnum: true } => Enum.TryParse(type, text, ignoreCase: true, out var choice) ? choice : throw new FormatException($"write one of {string.Join(", ", Enum.GetNames(type))}"),
            _ when type == typeof(float) => ModelReader.ParseNumber(text),
            _ => ReadOther(type, text),
        };
    }

    /// <summary>
    /// Handles the remaining types, such as int. ModelReader.Read only catches FormatException, so
    /// overflows such as "300" for a byte are turned into one to get the element and line added.
    /// </summary>
    private static object ReadOther(Type type, string text)
    {
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException)
        {
            throw new FormatException($"\"{text}\" can't be converted to {type.Name}");
        }
    }

    /// <summary>
    /// The colour is looked up during reading, so "team" gives the colour set by the Use element
    /// being read at that moment.
    /// </summary>
    private Color ParseColor(string text) => _reader.FindColor(text) ?? throw new FormatException($"there is no colour \"{text}\"");

    /// <summary>
    /// One number fills both axes: "2" gives (2, 2), while "1,2" gives (1, 2).
    /// </summary>
    private static Vector2 ReadPair(string text) => text.Split(',') switch
    {
        [var both] => new Vector2(ModelReader.ParseNumber(both)),
        [var x, var y] => new Vector2(ModelReader.ParseNumber(x), ModelReader.ParseNumber(y)),
        _ => throw new FormatException("write one or two numbers"),
    };

    /// <summary>Reads a number such as "2", or a range such as "1..3".</summary>
    private static Between ReadRange(string text) => text.Split("..") switch
    {
        [var fixedValue] => new Between(ModelReader.ParseNumber(fixedValue), ModelReader.ParseNumber(fixedValue)),
        [var from, var to] => new Between(ModelReader.ParseNumber(from), ModelReader.ParseNumber(to)),
        _ => throw new FormatException("write a number such as 2, or a range such as 1..3"),
    };

    /// <summary>
    /// Takes only the model's own mesh, without those of its movable parts; a model that has none
    /// fails like a missing one.
    /// </summary>
    private Mesh FindMesh(string model)
    {
        var mesh = _reader.Find(model)?.Mesh;
        return mesh != null ? mesh : throw new FormatException($"there is no model \"{model}\"");
    }
}
