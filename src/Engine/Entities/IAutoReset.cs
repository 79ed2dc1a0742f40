namespace Vantor.Engine;

/// <summary>A component that is used again by later entities. It is reset when it is made and whenever it goes.</summary>
public interface IAutoReset
{
    void Reset();
}
