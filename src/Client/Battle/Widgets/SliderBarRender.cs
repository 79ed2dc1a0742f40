namespace Vantor.Battle.Widgets;

/// <summary>Tells the shader of the bar on the same object what to show, and how large the bar is.</summary>
public sealed class SliderBarRender : Component
{
    public Vector2 localScale = Vector2.One;

    private readonly PropertyBlock matBlock = new();

    public void SetPropertyBlock(string key, float value) => SetPropertyBlocks([key], [value]);

    /// <summary>Nothing changes when there isn't a value for each key.</summary>
    public void SetPropertyBlocks(ReadOnlySpan<string> keys, ReadOnlySpan<float> values)
    {
        var render = GetComponent<Renderer>();
        if (render == null || keys.Length != values.Length)
        {
            return;
        }
        render.GetPropertyBlock(matBlock);
        for (var i = 0; i < keys.Length; i++)
        {
            matBlock.SetFloat(keys[i], values[i]);
        }
        render.SetPropertyBlock(matBlock);
    }

    protected override void Activated() =>
        SetPropertyBlocks(["_ScaleX", "_ScaleY"], [Transform.WorldScale.X * localScale.X, Transform.WorldScale.Y * localScale.Y]);
}
