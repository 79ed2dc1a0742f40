namespace Vantor.UI;

/// <summary>An element of a group. It is notified when another element of the group changes.</summary>
public interface ISingleSelection<in T>
{
    /// <summary>Called when another element's value has changed. Also called once for every other element when the group is created.</summary>
    /// <param name="_obj">The other element's value.</param>
    void OtherValueChanged(T _obj);
}
