namespace Vantor.Battle.Widgets;

/// <summary>Passes values and the size of a bar on to the shader of the same object.</summary>
[ForContent]
public sealed class SliderBarRender : Component
{
    /// <summary>Factor for the size of the bar that is passed to the shader.</summary>
    public Vector2 localScale = Vector2.One;

    private readonly PropertyBlock matBlock = new();

    /// <summary>Sets a value of the shader.</summary>
    public void SetPropertyBlock(string key, float value) => SetPropertyBlocks([key], [value]);

    /// <summary>Sets values of the shader. Does nothing if there isn't one value for each key.</summary>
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
