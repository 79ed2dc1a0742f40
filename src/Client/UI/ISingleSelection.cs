namespace Vantor.UI;

/// <summary>An element of a group. It is notified when another element of the group changes, for example to deselect itself.</summary>
public interface ISingleSelection<in T>
{
    /// <summary>Called with the new value when another element has changed. At the start, called with the value of each other element.</summary>
    void OtherValueChanged(T _obj);
}
