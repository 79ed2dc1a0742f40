namespace Vantor.UI;

/// <summary>One of a group of which, for example, only one is chosen.</summary>
public interface ISingleSelection<in T>
{
    /// <summary>The watched value of another one is now this.</summary>
    void OtherValueChanged(T _obj);
}
