namespace Vantor.SDK;

/// <summary>A phone's own help desk.</summary>
public interface IParleyHybridHelper
{
    void Hide();

    void Show();
}
