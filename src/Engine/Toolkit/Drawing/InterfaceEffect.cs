using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A shader effect on an interface element, written in Skia's shading language as a function <c>half4 main(float2 at)</c> over
/// the element's rectangle. It reads the drawn element with <c>picture.eval(at)</c>, its <c>size</c>, the <c>time</c> in seconds,
/// and the material's values as float4. An effect that uses <c>time</c> is drawn again in every frame.
/// </summary>
internal sealed class InterfaceEffect
{
    private readonly SKRuntimeEffect? _program;
    private readonly ShaderSource _source;

    public InterfaceEffect(string name, ShaderSource source)
    {
        _source = source;
        IsAnimated = source.EffectText.Contains("time");
        var values = string.Concat(source.Values.Select(value => $"uniform float4 {value.Name};\n"));
        var time = IsAnimated ? "uniform float time;\n" : "";
        _program = SKRuntimeEffect.CreateShader($"uniform shader picture;\nuniform float2 size;\n{time}{values}{source.EffectText}", out var errors);
        if (_program == null)
        {
            Log.Error($"The shader {name} can't be used on interface elements: {errors}");
        }
    }

    public bool IsAnimated { get; }

    public void Draw(SKCanvas canvas, SKPicture picture, Material material, SKRect rect)
    {
        if (_program == null)
        {
            canvas.DrawPicture(picture);
            return;
        }
        using var pictureShader = picture.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, SKFilterMode.Linear);
        using var uniforms = new SKRuntimeEffectUniforms(_program) { ["size"] = new SKPoint(rect.Width, rect.Height) };
        if (IsAnimated)
        {
            uniforms["time"] = (float)(Time.RealNow % 3600); // starts over every hour, because a large float changes in visible steps
        }
        foreach (var value in _source.Values)
        {
            var vector = material.GetVector(value.Id);
            uniforms[value.Name] = new[] { vector.X, vector.Y, vector.Z, vector.W };
        }
        using var children = new SKRuntimeEffectChildren(_program) { ["picture"] = pictureShader };
        using var shader = _program.ToShader(uniforms, children);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(SKRect.Union(picture.CullRect, rect), paint); // the picture can reach beyond the element's rectangle
    }
}
