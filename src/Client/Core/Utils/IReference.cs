namespace Vantor;

/// <summary>An object that can be reused through the <see cref="ReferencePool"/>.</summary>
public interface IReference
{
    /// <summary>Resets the object to its initial state.</summary>
    void Clear();
}
