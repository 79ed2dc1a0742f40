namespace Vantor.UI;

/// <summary>An element of a list in which only one element can be selected.</summary>
public interface ISingleSelection<in T>
{
    /// <summary>Called when another element's value has changed. Also called once for every other element when the list is created.</summary>
    /// <param name="_obj">The other element's value.</param>
    void OtherValueChanged(T _obj);
}
