namespace Vantor;

/// <summary>The numbers of objects in <see cref="ReferencePool"/>, for one class.</summary>
/// <param name="UnusedReferenceCount">Objects that are free now.</param>
/// <param name="UsingReferenceCount">Objects that are in use now.</param>
/// <param name="AcquireReferenceCount">How often an object was taken from the pool.</param>
/// <param name="ReleaseReferenceCount">How often an object was returned to the pool.</param>
/// <param name="AddReferenceCount">Objects that were created because none was free, or in advance.</param>
/// <param name="RemoveReferenceCount">Free objects that were removed from the pool.</param>
public readonly record struct ReferencePoolInfo(
    Type Type,
    int UnusedReferenceCount,
    int UsingReferenceCount,
    int AcquireReferenceCount,
    int ReleaseReferenceCount,
    int AddReferenceCount,
    int RemoveReferenceCount);
