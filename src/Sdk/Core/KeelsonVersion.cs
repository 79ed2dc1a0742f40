namespace Vantor.SDK;

public static class KeelsonVersion
{
    public static VantorVersion GetVersion()
    {
        var text = Resources.Load<TextAsset>("Version");
        return new(text == null ? "" : text.Text);
    }
}
