/*
 * Turns each frame entry into a picture, either of a fixed size or with borders around a middle
 * that stretches. Read chooses the kind and works out the measures, and the picture's drawing then
 * calls PaintShape, PaintSoft or PaintFrame. A glow or shadow is a picture of the light alone,
 * without the frame's face. Ground makes the filling for faces and shapes, and Corners gives the
 * radii that measures and drawing share, so both must read them alike.
 */
using System.Numerics;
using SkiaSharp;

namespace ContentBuilder.Look;

/// <summary>Draws the frames of <c>look/frames.yaml</c>; the notation is explained there.</summary>
sealed class FramePainter(DataValue frames, Palette palette)
{
    /// <summary>What stretches between the corners of a frame.</summary>
    const int Middle = 8;

    /// <summary>How far a pressed button goes down.</summary>
    const float PressedBy = 4;

    public IEnumerable<Picture> All => frames.map.Select(f => Read(f.Key, f.Value));

    Picture Read(string name, DataValue frame)
    {
        // A frame with a size is drawn just so large and gets no borders; lip, glow and shadow are
        // not looked at.
        if (frame["size"] is { } size)
        {
            var (width, height) = (size.list[0].To<int>(), size.list[1].To<int>());
            return new(name, new(width, height), default, canvas => PaintShape(frame, new(0, 0, width, height), canvas));
        }

        // The light round a frame reaches out of it; a shadow also falls down.
        var corners = Corners(frame);
        var soft = frame["glow"]?.To<int>() ?? frame["shadow"]?.To<int>() ?? 0;
        // The border must hold the whole corner or edge, one pixel more, and the light. Corner 12
        // alone gives 13 and a side of 34; with a glow of 10 it is 33 and 74.
        var edge = (int)MathF.Ceiling(Math.Max(corners.Max(), frame["edge"]?.To<float>() ?? 0)) + 1 + soft * 2;
        var lip = frame["lip"]?.To<int>() ?? 0;
        var side = edge * 2 + Middle;
        // The lip makes the picture higher and one border wider by the same amount, so the middle
        // stays 8 both ways: with corner 12 and lip 6, 40 − 19 − 13.
        return new(name, new(side, side + lip), new(edge, edge + lip, edge, edge), canvas =>
        {
            if (soft > 0)
                PaintSoft(frame, corners, soft, side, canvas);
            else
                PaintFrame(frame, corners, new(0, 0, side, side + lip), lip, canvas);
        });
    }

    static float[] Corners(DataValue frame)
    {
        var corner = frame["corner"];
        if (corner == null)
            return [0, 0, 0, 0];
        // One number counts for all four corners. A list needs exactly four, from the upper left
        // clockwise.
        return corner.isList ? [.. corner.list.Select(c => c.To<float>())] : [.. Enumerable.Repeat(corner.To<float>(), 4)];
    }

    void PaintFrame(DataValue frame, float[] corners, SKRect all, int lip, SKCanvas canvas)
    {
        var isPressed = frame["pressed"] != null;
        var face = new SKRect(all.Left, all.Top, all.Right, all.Bottom - lip);
        // The face never sinks below the picture: a lip of 6 lets it go down 4, a lip of 3 only 3.
        if (isPressed)
            face.Offset(0, Math.Min(PressedBy, lip));
        // As large as the face but lower by the lip, and painted first, so the face leaves only a
        // strip of it at the bottom.
        if (lip > 0 && frame["lipColor"] is { } lipColor)
            Fill(Round(new(all.Left, all.Top + lip, all.Right, all.Bottom), corners), palette.Get(lipColor), canvas);

        // An edge without a ground stands alone.
        var edge = frame["edge"]?.To<float>() ?? 0;
        if (edge == 0 || frame["fill"] != null)
            canvas.DrawRoundRect(Round(face, corners), Ground(frame, face));
        if (edge > 0)
            Ring(face, corners, 0, edge, palette.Get(frame, "edgeColor", SKColors.White), canvas);
        // Two wide, starting where the edge ends.
        if (frame["inner"] is { } inner)
            Ring(face, corners, edge, 2, palette.Get(inner), canvas);
    }

    SKPaint Ground(DataValue frame, SKRect area)
    {
        var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        if (frame["fill"] is not { } fill)
            return paint;
        if (!fill.isList)
        {
            paint.Color = palette.Get(fill);
            return paint;
        }

        // Colours change between the corners only, since the corners never stretch.
        var inset = frame["size"] == null ? Corners(frame).Max() + 1 : 0;
        var end = frame["across"] != null ? new SKPoint(area.Right - inset, area.Top) : new(area.Left, area.Bottom - inset);
        var start = frame["across"] != null ? new SKPoint(area.Left + inset, area.Top) : new(area.Left, area.Top + inset);
        paint.Shader = SKShader.CreateLinearGradient(start, end, [.. fill.list.Select(palette.Get)], SKShaderTileMode.Clamp);
        return paint;
    }

    void PaintSoft(DataValue frame, float[] corners, int soft, int side, SKCanvas canvas)
    {
        // As style sheets count it: a blur of 40 has a deviation of 20.
        var isShadow = frame["shadow"] != null;
        var color = isShadow ? SKColors.Black.WithAlpha(115) : palette.Get(frame, "glowColor", SKColors.White);
        using var paint = new SKPaint { IsAntialias = true, Color = color, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft / 2f) };
        // The shape keeps away from each side by the blur's number, which leaves room for its soft
        // rim.
        canvas.DrawRoundRect(Round(new(soft, soft, side - soft, side - soft), corners), paint);
    }

    void PaintShape(DataValue frame, SKRect area, SKCanvas canvas)
    {
        using var paint = Ground(frame, area);
        // A spot replaces whatever shader the fill gave: white in the middle, clear at half the
        // width. The area begins at 0, so MidX is that half.
        if (frame["spot"] != null)
            paint.Shader = SKShader.CreateRadialGradient(new(area.MidX, area.MidY), area.MidX, [SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        if (frame["path"] is not { } path)
        {
            canvas.DrawRect(area, paint);
            return;
        }
        using var shape = SKPath.ParseSvgPathData(path.text) ?? throw path.Fault($"'{path}' is no path");
        canvas.DrawPath(shape, paint);
    }

    /// <summary>
    /// Fills what lies between two rounded shapes, both measured inwards from the face. With from
    /// 3, width 2 and corner 12 the radii are 9 and 7, so the ring stays equally wide round the
    /// corner.
    /// </summary>
    static void Ring(SKRect face, float[] corners, float from, float width, SKColor color, SKCanvas canvas)
    {
        var outer = Round(SKRect.Inflate(face, -from, -from), Less(corners, from));
        var inner = Round(SKRect.Inflate(face, -from - width, -from - width), Less(corners, from + width));
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawRoundRectDifference(outer, inner, paint);
    }

    /// <summary>
    /// A corner smaller than the distance becomes square instead of negative: 4 less 5 gives 0.
    /// </summary>
    static float[] Less(float[] corners, float by) => [.. corners.Select(c => Math.Max(0, c - by))];

    static void Fill(SKRoundRect shape, SKColor color, SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawRoundRect(shape, paint);
    }

    static SKRoundRect Round(SKRect area, float[] corners)
    {
        var shape = new SKRoundRect();
        shape.SetRectRadii(area, [.. corners.Select(c => new SKPoint(c, c))]);
        return shape;
    }
}
