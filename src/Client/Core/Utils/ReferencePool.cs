namespace Vantor;

/// <summary>
/// A pool of small objects that are reused instead of created anew. An object must not be used after its release. All methods
/// can be called on any thread.
/// </summary>
public static partial class ReferencePool
{
    private static readonly Dictionary<Type, ReferenceCollection> s_ReferenceCollections = [];

    /// <summary>
    /// Whether to throw for classes that can't be pooled and for objects that are released twice. This makes releases slower.
    /// </summary>
    public static bool EnableStrictCheck { get; set; }

    /// <summary>Removes all free objects. Objects in use can still be released.</summary>
    public static void ClearAll()
    {
        lock (s_ReferenceCollections)
        {
            s_ReferenceCollections.Clear();
        }
    }

    public static T Acquire<T>() where T : class, IReference, new() => (T)GetReferenceCollection(typeof(T)).Acquire();

    public static void Release(IReference reference)
    {
        if (reference == null)
        {
            throw new ArgumentNullException(nameof(reference), "Reference is invalid.");
        }
        GetCheckedCollection(reference.GetType()).Release(reference);
    }

    private static ReferenceCollection GetCheckedCollection(Type type)
    {
        if (EnableStrictCheck)
        {
            InternalCheckReferenceType(type);
        }
        return GetReferenceCollection(type);
    }

    private static void InternalCheckReferenceType(Type type)
    {
        if (type == null)
        {
            throw new ArgumentNullException(nameof(type), "Reference type is invalid.");
        }
        if (!type.IsClass || type.IsAbstract)
        {
            throw new ArgumentException("Reference type is not a non-abstract class type.", nameof(type));
        }
        if (!type.IsAssignableTo(typeof(IReference)))
        {
            throw new ArgumentException($"Reference type {type.FullName} is invalid.", nameof(type));
        }
    }

    private static ReferenceCollection GetReferenceCollection(Type type)
    {
        if (type == null)
        {
            throw new ArgumentNullException(nameof(type), "ReferenceType is invalid.");
        }
        lock (s_ReferenceCollections)
        {
            if (!s_ReferenceCollections.TryGetValue(type, out var collection))
            {
                s_ReferenceCollections[type] = collection = new ReferenceCollection(type);
            }
            return collection;
        }
    }
}
