#name Lit/FadingFigure

// Of somebody who may stand before others: one looks through him. He has a shader of his own, since leaving out points costs time.
#define FADES
uniform float _Gone;                                 // how much of him is left out, up to 1

#include Figure
