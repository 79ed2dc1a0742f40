namespace Vantor;

/// <summary>An object that <see cref="ReferencePool"/> gives out again.</summary>
public interface IReference
{
    /// <summary>Make it like new.</summary>
    void Clear();
}
