/*
 * Runs a window for half a second before each capture and averages every 2 by 2 pixels into one,
 * filling four rows from left to right.
 */
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Shows motion in one picture: moments of a scene, two in a row, each at half its size.</summary>
internal static class Strip
{
    private const int Moments = 8, FramesBetween = 30;

    public static Picture Take(Window window)
    {
        // Captures must have the size of the screen, since they are placed by their own size.
        var strip = new Picture(Screen.Width, Screen.Height / 2 * (Moments / 2));
        for (int moment = 0; moment < Moments; moment++)
        {
            for (int i = 0; i < FramesBetween; i++) window.Frame(1 / 60f);
            var picture = window.Capture();
            int left = moment % 2 * picture.Width / 2, top = moment / 2 * (picture.Height / 2);
            for (int y = 0; y < picture.Height / 2; y++)
                for (int x = 0; x < picture.Width / 2; x++)
                    for (int channel = 0; channel < 4; channel++)
                    {
                        // The sum is an int because four bytes can reach 1020.
                        int sum = picture[2 * x, 2 * y][channel] + picture[2 * x + 1, 2 * y][channel] + picture[2 * x, 2 * y + 1][channel]
                            + picture[2 * x + 1, 2 * y + 1][channel];
                        strip.Pixels[((top + y) * strip.Width + left + x) * 4 + channel] = (byte)(sum / 4);
                    }
        }
        return strip;
    }
}
