namespace Vantor.UI;

/// <summary>An element of a group. It is notified when another element of the group changes, for example to deselect itself.</summary>
public interface ISingleSelection<in T>
{
    /// <summary>Called with the value of another element when that value has changed, and once when the group is created.</summary>
    void OtherValueChanged(T _obj);
}
