namespace Vantor.UI;

/// <summary>An element of a group that is notified when another one changes, for example because only one can be selected.</summary>
public interface ISingleSelection<in T>
{
    /// <summary>Called with the value of each other element at the start, and again whenever it changes.</summary>
    void OtherValueChanged(T _obj);
}
