namespace Vantor.UI;

/// <summary>An element of a group that is notified when another one changes, for example because only one can be selected.</summary>
public interface ISingleSelection<in T>
{
    /// <summary>Called when another element has changed; the argument is its new value.</summary>
    void OtherValueChanged(T _obj);
}
