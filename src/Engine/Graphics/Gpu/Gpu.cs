using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Draws on the graphics card, with OpenGL. It belongs to a window, and to the thread that made it.</summary>
public sealed unsafe partial class Gpu : IDisposable
{
    private readonly GpuState _state = new();
    private readonly DrawList _world = new();
    private readonly SkiaSurface _interface;
    private readonly Material _shadow = new(Shader.Own("FlatShadow"));
    private readonly Material _background = new(Shader.Own("Background"));
    private readonly GpuMeshes _meshes;
    private readonly uint _instances;
    private int _pass;

    internal Gpu()
    {
        uint buffer;
        Gl.GenBuffers(1, &buffer);
        _instances = buffer;
        _meshes = new GpuMeshes(_instances);
        _state.Restore();
        _interface = new SkiaSurface(this);
        RendererName = Marshal.PtrToStringUTF8((nint)Gl.GetString(Gl.RendererName)) ?? "";
    }

    public string RendererName { get; }

    /// <summary>The processor does the card's work.</summary>
    public bool IsSoftware => RendererName.Contains("llvmpipe") || RendererName.Contains("softpipe") || RendererName.Contains("SwiftShader");

    /// <summary>What the world's things took so far in this frame, for those who measure.</summary>
    public (int Calls, int Copies) Drawn { get; private set; }

    /// <summary>The window is about to close, and takes everything on the card with it.</summary>
    public void Dispose()
    {
        InterfaceRenderer.Reset();
        _interface.Dispose();
        GpuTrash.Forget();
    }

    internal void Draw(Camera camera, Shader? replacement)
    {
        GpuTrash.Empty();
        if (Shader.Awaited.TryDequeue(out var awaited))
        {
            OnGpu(awaited);
        }
        Aim(camera.TargetTexture);
        var smooth = replacement == null ? AimSmoothly(camera) : null;
        Clear(camera);
        var light = Light.Main;
        _world.Begin(camera, replacement == null && GraphicsQuality.HasShadows && light != null && light.ShadowStrength > 0 ? _shadow : null, replacement);
        Renderers.Collect(_world, camera);
        _world.End();

        var view = Begin(_world, camera, light);
        var calls = CollectionsMarshal.AsSpan(_world.Calls);
        DrawCalls(calls[.._world.SolidCalls], view, replacement);
        DrawShadows(calls.Slice(_world.SolidCalls, _world.ShadowCalls), view);
        DrawBackground(camera, view);
        DrawCalls(calls[(_world.SolidCalls + _world.ShadowCalls)..], view, replacement);
        if (smooth != null)
        {
            var texture = camera.TargetTexture!;
            Copy(smooth.Id, new Rect(0, 0, texture.Width, texture.Height), OnGpu(texture).Id, texture.Width, texture.Height);
        }
        Drawn = (Drawn.Calls + calls.Length, Drawn.Copies + _world.Instances.Count);
    }

    /// <summary>Draws the canvases that a camera shows, on the screen; without a camera, those that belong to none.</summary>
    internal void DrawInterface(Camera? camera)
    {
        if (!InterfaceRenderer.HasCanvas(camera))
        {
            return;
        }
        HasPicture = true;
        EndSmallWorld();
        var (id, width, height, samples) = ScreenTarget;
        _interface.Aim(id, width, height, samples);
        _interface.Camera = camera;
        _isDepthClear = false;
        InterfaceRenderer.Draw(camera, _interface);
        _interface.Finish();
    }

    /// <summary>Takes the context back from others who draw with OpenGL.</summary>
    internal void Restore() => _state.Restore();

    private void Clear(Camera camera)
    {
        if (camera.Clear == CameraClear.Nothing)
        {
            return;
        }
        var color = camera.BackgroundColor;
        Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        _state.SetDepthWriting(true);
        Gl.Clear(Gl.DepthBufferBit | Gl.StencilBufferBit | (camera.Clear == CameraClear.Color ? Gl.ColorBufferBit : 0));
    }

    /// <summary>Sends the copies' places ahead of the calls.</summary>
    private GpuView Begin(DrawList list, Camera camera, Light? light)
    {
        _pass++;
        Gl.BindBuffer(Gl.ArrayBuffer, _instances);
        fixed (Instance* start = CollectionsMarshal.AsSpan(list.Instances))
        {
            Gl.BufferData(Gl.ArrayBuffer, list.Instances.Count * sizeof(Instance), start, Gl.StreamDraw);
        }
        return new GpuView(camera, light);
    }

    private void DrawCalls(ReadOnlySpan<DrawCall> calls, in GpuView view, Shader? replacement)
    {
        DrawCall last = default;
        foreach (ref readonly var call in calls)
        {
            var shader = replacement == null ? call.Material.Shader : replacement;
            if (!call.LooksLike(last))
            {
                _state.Apply(shader.Source, call.IsMirrored != view.IsMirrored);
                Use(shader, call.Material, view).SetValues(this, call.Block, call.Material);
            }
            OnGpu(call.Mesh, shader.Source.IsFlat).Draw(call.First, call.Count);
            last = call;
        }
    }

    /// <summary>Where a shadow has fallen, no other one darkens the ground again.</summary>
    private void DrawShadows(ReadOnlySpan<DrawCall> calls, in GpuView view)
    {
        if (calls.IsEmpty)
        {
            return;
        }
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Equal, 0, 0xFF);
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Increase);
        DrawCalls(calls, view, null);
        Gl.Disable(Gl.StencilTest);
    }

    private void DrawBackground(Camera camera, in GpuView view)
    {
        if (camera.Clear != CameraClear.Color || camera.BackgroundBottom is not { } bottom)
        {
            return;
        }
        _background.SetColor("_Top", camera.BackgroundColor);
        _background.SetColor("_Bottom", bottom);
        DrawPage(_background, view);
    }

    /// <summary>Makes a shader's program the present one, and tells it about the camera once.</summary>
    private GpuProgram Use(Shader shader, Material material, in GpuView view)
    {
        var program = OnGpu(shader);
        Gl.UseProgram(program.Id);
        if (program.Pass != _pass)
        {
            program.Pass = _pass;
            program.SetView(view);
        }
        return program;
    }

    private GpuMesh OnGpu(Mesh mesh, bool isFlat)
    {
        var found = isFlat ? mesh.FlatOnGpu : mesh.OnGpu;
        if (found != null && found.Owner == this && found.Version == mesh.Version)
        {
            return found;
        }
        found = new GpuMesh(this, _meshes, mesh, isFlat);
        if (isFlat)
        {
            return mesh.FlatOnGpu = found;
        }
        return mesh.OnGpu = found;
    }

    private GpuProgram OnGpu(Shader shader)
    {
        var keywords = 0;
        var known = shader.Source.Keywords;
        for (var i = 0; i < known.Count; i++)
        {
            keywords |= Shader.IsKeywordEnabled(known[i]) ? 1 << i : 0;
        }
        if (!shader.OnGpu.TryGetValue(keywords, out var program) || program.Owner != this)
        {
            shader.OnGpu[keywords] = program = new GpuProgram(this, shader, keywords);
        }
        return program;
    }
}
