namespace Vantor.SDK;

/// <summary>A screen of Parley, the publisher's help desk on phones.</summary>
public interface IParleyHybridHelper
{
    void Hide();

    void Show();
}
