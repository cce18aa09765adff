layout(std140) uniform Frame
{
    mat4 toClip;
    vec4 eye;            // place of the camera; time
    vec4 look;           // its direction; how far it sees
    vec4 across;         // from the middle to the right border of the picture, at distance 1
    vec4 upward;
    vec4 bend;           // right and up at 100 m; -1 while the mirror picture of a wet road is drawn, else 1
    vec4 sunDirection;
    vec4 sun;
    vec4 sky;
    vec4 ground;
    vec4 fog;            // colour; thick at
    vec4 fogTowardSun;   // colour; closing from
    vec4 zenith;         // colour; closed at
    vec4 lamps;          // strength of lamps, of headlights, of the sun's shadows
    vec4 headlights;     // their place
    vec4 roofs;          // along the road: where a tunnel begins and ends, and the next one
    vec4 roofSky;        // light in a tunnel, from above; strength of its lamps
    vec4 roofGround;     // from below; 1 where all that is seen lies in it
    vec4 roofFog;        // colour
    vec4 picture;        // width, height, and one by each
    vec4 spotPlace;      // of the spot light; its range
    vec4 spotDirection;  // cosine of the cone's half angle
    vec4 spotLight;
};
