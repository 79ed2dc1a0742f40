namespace Vantor;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class ReferencePool
{
    /// <summary>Number of classes in the pool.</summary>
    public static int Count
    {
        get
        {
            lock (s_ReferenceCollections)
            {
                return s_ReferenceCollections.Count;
            }
        }
    }

    /// <summary>Creates free objects in advance.</summary>
    public static void Add<T>(int count) where T : class, IReference, new() => GetReferenceCollection(typeof(T)).Add(count);

    public static void RemoveAll<T>() where T : class, IReference => GetReferenceCollection(typeof(T)).Remove(int.MaxValue);

    public static void RemoveAll(Type referenceType) => GetCheckedCollection(referenceType).Remove(int.MaxValue);
}
