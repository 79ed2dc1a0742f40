using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>A value in the scene that clips drive. When no clip drives it any more, it returns to its rest value, which it had before.</summary>
internal abstract class ClipTarget
{
    /// <summary>Functions that make targets, by the type of the owner and the path from the owner to the value, such as "Material._Fill".</summary>
    private static readonly ConcurrentDictionary<(Type Owner, string Members, bool IsVector), Func<object, ClipTarget>> _factories = new();

    /// <summary>The track that drives the value now, or null.</summary>
    public ClipTrack? Track { get; protected set; }

    /// <summary>Whether the rest value is stored: from the time when a clip starts to drive the value until the value has returned.</summary>
    public bool HasRestValue { get; protected set; }

    /// <summary>Returns the value that a track names, and the object or component that has it. Null if there is none.</summary>
    public static ClipTarget? Find(Transform root, ClipTrack track, out object? owner)
    {
        owner = null;
        var holder = track.Path == "" ? root : root.Find(track.Path);
        if (holder == null)
        {
            return null;
        }
        var (component, members) = (track.Value, "");
        if (track.Value.IndexOf('.') is >= 0 and var dot)
        {
            (component, members) = (track.Value[..dot], track.Value[(dot + 1)..]);
        }
        owner = component == "Active" ? holder.Owner : holder.Owner.Components.FirstOrDefault(known => IsNamed(known.GetType(), component));
        if (owner == null)
        {
            return null;
        }
        // Only used for shader values: the track's keys show whether such a value is a number or a vector.
        var isVector = Array.Exists(track.Keys, static key => (key.Numbers with { X = 0 }) != Vector4.Zero);
        return _factories.GetOrAdd((owner.GetType(), members, isVector), CreateFactory)(owner);
    }

    /// <summary>Sets the track that drives the value from now on; null for none.</summary>
    public abstract void SetTrack(ClipTrack? track);

    /// <summary>Replaces the animated value with the rest value (true), or brings the animated value back (false).</summary>
    public abstract void SetAtRest(bool isAtRest);

    /// <summary>Moves the value towards the track's value at this time, or towards the rest value if there is no track.</summary>
    /// <param name="weight">How far the value moves: 0 for not at all, 1 for all the way.</param>
    public abstract void Apply(float time, float weight);

    /// <summary>Forgets the rest value. To be called when the value has returned to it.</summary>
    public void ForgetRestValue() => HasRestValue = false;

    private static bool IsNamed(Type? type, string name) => type != null && (type.Name == name || IsNamed(type.BaseType, name));

    /// <summary>
    /// Creates a function that makes targets for a type and a field. Compiles the access to the field, because clips need it in every frame.
    /// </summary>
    private static Func<object, ClipTarget> CreateFactory((Type Owner, string Members, bool IsVector) key)
    {
        if (key.Owner == typeof(SceneObject))
        {
            return static owner => new ClipTarget<bool>(
                owner, static target => ((SceneObject)target).ActiveSelf, static (target, value) => ((SceneObject)target).SetActive(value));
        }
        var owner = Expression.Parameter(typeof(object));
        var path = key.Members.Split('.');
        var read = CreateGetter(Expression.Convert(owner, key.Owner), path, key.IsVector);
        var value = Expression.Parameter(read.Type);
        var write = CreateSetter(Expression.Convert(owner, key.Owner), path, value);
        var get = Expression.Lambda(read, owner).Compile();
        var set = Expression.Lambda(typeof(Action<,>).MakeGenericType(typeof(object), read.Type), write, owner, value).Compile();
        var type = typeof(ClipTarget<>).MakeGenericType(read.Type);
        var isAngle = key.Members.Contains(nameof(Transform.EulerAngles), StringComparison.Ordinal);
        return target => (ClipTarget)Activator.CreateInstance(type, target, get, set, isAngle)!;
    }

    private static Expression CreateGetter(Expression from, ReadOnlySpan<string> path, bool isVector)
    {
        foreach (var name in path)
        {
            from = IsShaderValue(from, name)
                ? Expression.Call(from, isVector ? nameof(ShaderValues.GetVector) : nameof(ShaderValues.GetFloat), null, Id(name))
                : FindMember(from, name);
        }
        return from;
    }

    private static Expression CreateSetter(Expression into, ReadOnlySpan<string> path, Expression value)
    {
        if (IsShaderValue(into, path[0]))
        {
            return Expression.Call(into, value.Type == typeof(Vector4) ? nameof(ShaderValues.SetVector) : nameof(ShaderValues.SetFloat), null, Id(path[0]), value);
        }
        var member = FindMember(into, path[0]);
        if (path.Length == 1)
        {
            return Expression.Block(typeof(void), Assign(member, value));
        }
        if (!member.Type.IsValueType)
        {
            return CreateSetter(member, path[1..], value);
        }
        // A part of a vector or colour: read the whole, change it, and write it back.
        var whole = Expression.Variable(member.Type);
        return Expression.Block(typeof(void), [whole], Expression.Assign(whole, member), CreateSetter(whole, path[1..], value), Assign(member, whole));
    }

    /// <summary>
    /// Returns a public field or property. Expression.PropertyOrField would also find private ones, which downloaded clips must not
    /// change.
    /// </summary>
    private static MemberExpression FindMember(Expression owner, string name)
    {
        const BindingFlags members = BindingFlags.Instance | BindingFlags.Public;
        return owner.Type.GetField(name, members) is { } field
            ? Expression.Field(owner, field)
            : Expression.Property(owner, owner.Type.GetProperty(name, members) ?? throw new ArgumentException($"{owner.Type.Name} has no public {name}."));
    }

    private static BinaryExpression Assign(MemberExpression member, Expression value) => member.Member is PropertyInfo { SetMethod.IsPublic: not true }
        ? throw new ArgumentException($"{member.Member.DeclaringType!.Name}.{member.Member.Name} can't be set by a clip.")
        : Expression.Assign(member, value);

    private static bool IsShaderValue(Expression owner, string name) => name[0] == '_' && owner.Type.IsAssignableTo(typeof(ShaderValues));

    private static ConstantExpression Id(string name) => Expression.Constant((PropertyId)name);
}
